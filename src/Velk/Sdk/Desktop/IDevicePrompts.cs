namespace Velk.Sdk;

/// <summary>What the player sees of the device's services. Answers may come at once or much later.</summary>
public interface IDevicePrompts
{
    /// <summary>Shows a short text for a moment.</summary>
    void ShowToast(string text);

    /// <summary>Asks whether the player wants to leave the game.</summary>
    void AskToQuit(Action onYes);

    /// <summary>Lets the player choose how to log in.</summary>
    /// <param name="account">The name of the one account that there is.</param>
    /// <param name="onChosen">Told null when he does not want to.</param>
    void ChooseLogin(string account, Action<LoginChoice?> onChosen);

    /// <summary>Plays what stands in for an advertisement.</summary>
    /// <param name="onOver">Told whether the player saw it to its end.</param>
    void PlayVideo(Action<bool> onOver);
}
