using GameFramework;

namespace NewVelk.UI.MainMenu;

/// <summary>Praises the player, and frees the next shot when the balls rest.</summary>
public sealed class ComboUI : BaseUI
{
    public ComboUI() => UINode = EUINode.UITip;

    public void Show(LangImgType kind) { }

    public override void Dispose()
    {
        MsgDispatcher.RemoveEventListener(GlobalEventType.CanUseProp, OnCanUseProp);
        base.Dispose();
    }

    protected override void OnBound() => MsgDispatcher.AddEventListener(GlobalEventType.CanUseProp, OnCanUseProp);

    private static void OnCanUseProp(object[] args) => MsgDispatcher.SendMessage(GlobalEventType.IsPlaying, false);
}
