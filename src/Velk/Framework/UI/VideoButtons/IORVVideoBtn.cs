namespace GameFramework;

/// <summary>A button that plays a rewarded video, and shows whether one is ready.</summary>
public interface IORVVideoBtn
{
    void SetButtonState(BtnState state);

    void VideoBtnShow();
}
