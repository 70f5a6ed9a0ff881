namespace Velk.Sdk;

/// <summary>What the player sees of the device's services. Answers may come at once or much later.</summary>
public interface IDevicePrompts
{
    /// <summary>Shows a short text for a moment.</summary>
    /// <param name="isDone">Whether it tells that something the player asked for is done.</param>
    void ShowToast(string text, bool isDone = false);

    /// <param name="onAnswer">Told whether he says yes; null when he does not want to answer.</param>
    void Ask(DeviceQuestion question, Action<bool?> onAnswer);

    /// <summary>Lets the player choose how to log in.</summary>
    /// <param name="account">The name of the one account that there is.</param>
    /// <param name="onChosen">Told null when he does not want to.</param>
    void ChooseLogin(string account, Action<LoginChoice?> onChosen);

    /// <summary>Plays what stands in for an advertisement.</summary>
    /// <param name="onOver">Told whether the player saw it to its end.</param>
    void PlayVideo(Action<bool> onOver);

    /// <summary>The player wants to be rid of what he is asked or shown.</summary>
    /// <returns>Whether there was anything.</returns>
    bool Dismiss();
}
