using Engine.UI;

namespace GameFramework;

/// <summary>A button whose clicks go one of two ways, by whether a video is ready.</summary>
public class ORVVideoBtn : Button
{
    public BtnState btnState { get; set; } = BtnState.Active;

    /// <summary>Told of clicks while no video is ready.</summary>
    [NotCopied]
    public Signal TSonClick { get; set; } = new();

    public void SetButtonState(BtnState state) => btnState = state;

    public override void OnPointerClick(PointerEvent pointer)
    {
        if (btnState == BtnState.Active) base.OnPointerClick(pointer);
        else if (btnState == BtnState.ActiveNotClick) TSonClick.Send();
    }

    public override void OnSubmit(UIEvent data)
    {
        base.OnSubmit(data);
        Log.Info("ORVVideoBtn+OnSubmit");
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        TSonClick.Clear();
    }
}
