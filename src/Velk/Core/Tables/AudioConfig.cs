using GameFramework;

namespace NewVelk;

/// <summary>Row of a table: a sound.</summary>
public sealed class AudioConfig : BaseConfig
{
    public int id;
    public int VoiceType;
    public int Atype;
    public int Ptype;
    public int StartTime;
    public int EndTime;
    public int Vol;
    public string ResPath = "";

    public override object UniqueID => id;
}
