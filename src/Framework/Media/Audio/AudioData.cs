namespace GameFramework;

/// <summary>Row of a table: a sound.</summary>
public sealed class AudioData : BaseConfig
{
    public int id;

    /// <summary>Which of the player's volumes holds for it.</summary>
    public VoiceType VoiceType = VoiceType.Sound;

    /// <summary>An <see cref="AudioMode"/>.</summary>
    public int Atype;

    /// <summary>An <see cref="AudioActionType"/>.</summary>
    public int Ptype;

    /// <summary>The second of the file at which it begins.</summary>
    public int StartTime;

    /// <summary>The second at which it ends; 0 for the end of the file.</summary>
    public int EndTime;

    /// <summary>0 stands for full volume too.</summary>
    public float Vol;

    public string ResPath = "";

    public override object UniqueID => id;
}
