using GameFramework;

namespace NewVelk;

/// <summary>Row of a table: a cue.</summary>
public sealed class CueConfig : BaseConfig
{
    public int id;
    public int Quality;
    public string ShadowPath = "";
    public double ShadowOffset;
    public int UnlockPiece;

    public override object UniqueID => id;
}
