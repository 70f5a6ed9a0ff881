using GameFramework;
using static Velk.Sdk.SdkDefine.EvaluateDefine;

namespace Velk.Sdk;

/// <summary>
/// The screen that asks for a rating. Who likes the game is led to the store, who does not to a letter to its makers. A game has
/// one, and it asks in the way of its first showing.
/// </summary>
public sealed partial class EvaluateUI
{
    /// <summary>After so many showings the player is left alone.</summary>
    private const int MostShowings = 3;

    private static readonly PerGame<EvaluateUI?> instance = new();

    private readonly EvaluateType type;
    private Action? onClosed;

    /// <summary>Whether the player has chosen his stars in this showing.</summary>
    private bool hasChosen;

    private EvaluateUI(EvaluateType type) => this.type = type;

    /// <summary>How many stars lead to the store.</summary>
    private int StarsForStore => type switch { EvaluateType.new2Point5 => 5, EvaluateType.new2Point1 => 1, _ => 4 };

    /// <param name="kind">One of <see cref="SdkDefine.EvaluateDefine"/>; any other asks as 2.5 does.</param>
    /// <param name="screen">What to show, which is the screen's from now on; null for the usual one.</param>
    public static void Show(string? kind, SceneObject? screen, Action? onClosed)
    {
        EvaluateUI shown = instance.Value ??= new(TypeOf(kind));
        shown.onClosed = onClosed;
        shown.Open(screen);
        shown.CountShowing();
    }

    /// <summary>Hides the screen.</summary>
    public void Close()
    {
        root!.Active = false;
        onClosed?.Invoke();
    }

    private static EvaluateType TypeOf(string? kind) => kind switch
    {
        EvaluateType0 => EvaluateType.Close,
        EvaluateType1 => EvaluateType.old,
        EvaluateType2p1 => EvaluateType.new2Point1,
        EvaluateType2p4 => EvaluateType.new2Point4,
        EvaluateType2p51 => EvaluateType.new2Point51,
        _ => EvaluateType.new2Point5,
    };

    private static void RememberAnswer()
    {
        GlobalData.IsShowEvaluate = 1;
        UserDataPrefs.OnSave();
    }

    private void CountShowing()
    {
        GlobalData.CheckNewDay();
        GlobalData.LastShowEvaluateUIDay = GlobalData.Day;
        int count = ++GlobalData.ShowEvaluateUICount;
        ReportOldEvent($"open{count}");
        ReportNewEvent($"open{count}");
        if (count >= MostShowings) GlobalData.IsShowEvaluate = 1;
        UserDataPrefs.OnSave();
    }

    private void OnClickStar(string name)
    {
        if (hasChosen) return;
        hasChosen = true;
        int.TryParse(name, out int stars);
        RememberAnswer();
        ReportNewEvent($"click{stars}");
        if (stars < StarsForStore)
        {
            AskWhy(stars);
            return;
        }
        AppUserManager.Instance.ShowEvaluate();
        Close();
    }

    private void OnClickNext()
    {
        ReportNewEvent("close");
        Close();
    }

    private void OnClickTrue()
    {
        AppUserManager.Instance.ShowFeedback();
        Close();
    }

    private void OnClickFalse() => Close();

    private void OnClickGoEvaluate()
    {
        ReportOldEvent("like");
        AppUserManager.Instance.ShowEvaluate();
        RememberAnswer();
        Close();
    }

    private void OnClickWait()
    {
        ReportOldEvent("close");
        Close();
    }

    private void OnClickUnLike()
    {
        ReportOldEvent("feedback");
        AppUserManager.Instance.ShowFeedback();
        RememberAnswer();
        Close();
    }

    private void OnClickInquiryYes()
    {
        RememberAnswer();
        AppUserManager.Instance.ShowEvaluate();
        Close();
    }

    private void OnClickInquiryNo() => Close();

    private void ReportOldEvent(string label)
    {
        if (type == EvaluateType.old) ReportManager.Instance.ReportEvent("pingjia", label);
    }

    private void ReportNewEvent(string label)
    {
        if (type is EvaluateType.new2Point1 or EvaluateType.new2Point4 or EvaluateType.new2Point5)
            ReportManager.Instance.ReportEvent("xingpinjia", label);
    }
}
