namespace GameFramework;

/// <summary>Row of a table: a visual effect.</summary>
public sealed class EffectData : BaseConfig
{
    public int id;

    /// <summary>An <see cref="EffectType"/>, which also names the folder of its template.</summary>
    public int type;

    /// <summary>The name of its template.</summary>
    public string res = "";

    /// <summary>Game seconds until it goes by itself; 0 for one that stays until it is closed.</summary>
    public double duration;

    public override object UniqueID => id;
}
