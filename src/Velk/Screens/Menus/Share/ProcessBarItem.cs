using GameFramework;

namespace NewVelk.UI.MainMenu;

/// <summary>Stands between two parts of a bar that is filled part by part.</summary>
public sealed class ProcessBarItem : BaseItem
{
    public Action<ProcessBarItem>? onClick { get; set; }

    public override void Dispose()
    {
        base.Dispose();
        onClick = null;
    }

    protected override void OnBound() => gameObject.AddClick(() => onClick?.Invoke(this));
}
