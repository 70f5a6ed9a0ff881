using System.Collections;

namespace Velk.Sdk;

/// <summary>Shows nothing and answers for the player: for tests and for machines without a display.</summary>
public sealed class NoPrompts : IDevicePrompts
{
    private const float VideoSeconds = 3;

    /// <summary>What would have been shown, the newest last.</summary>
    public List<string> Toasts { get; } = [];

    /// <summary>Whether he says yes to everything; null when he answers nothing.</summary>
    public bool? Agrees { get; set; }

    public LoginChoice? Login { get; set; } = LoginChoice.Guest;

    public bool WatchesVideos { get; set; } = true;

    public void ShowToast(string text, bool isDone) => Toasts.Add(text);

    public void Ask(DeviceQuestion question, Action<bool?> onAnswer) => onAnswer(Agrees);

    public void ChooseLogin(string account, Action<LoginChoice?> onChosen) => onChosen(Login);

    public bool Dismiss() => false;

    public void PlayVideo(Action<bool> onOver)
    {
        ORVSDKManager.Instance.StartRoutine(Play());

        IEnumerator Play()
        {
            yield return Wait.RealSeconds(VideoSeconds);
            onOver(WatchesVideos);
        }
    }
}
