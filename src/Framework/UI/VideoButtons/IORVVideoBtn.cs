namespace GameFramework;

/// <summary>A button that plays a rewarded video, and shows whether one is ready.</summary>
public interface IORVVideoBtn
{
    void SetButtonState(BtnState state);

    /// <summary>Reports that the button is seen.</summary>
    /// <param name="canShow">Whether it can be used.</param>
    void VideoBtnShow(bool canShow);
}
