using GameFramework;

namespace NewVelk;

/// <summary>Row of a table: a notification.</summary>
public sealed class AppNotifyConfig : BaseConfig
{
    public int id;
    public int priority;
    public string className = "";
    public Lang title = new();
    public Lang des = new();
    public int param;
    public int minLater;

    public override object UniqueID => id;
}
