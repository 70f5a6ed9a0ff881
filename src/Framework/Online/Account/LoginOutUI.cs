using Engine.UI;
using GameFramework;

namespace Velk.Sdk;

/// <summary>
/// Leaves an account for good: the player reads what that means, has time to think, agrees, and says it twice more. Then he waits
/// for what came of it.
/// </summary>
public sealed class LoginOutUI : Behaviour
{
    private const string Word = "Logout.uninstall";
    private const float SecondsToThink = 15, AiryLines = 40;

    private static readonly string[] Panels = ["LogoutProtocolPanel", "confirmPanel1", "confirmPanel2", "LogoutSuc", "LogoutFail"];

    private OutletObjects outlets = null!;
    private Toggle agreement = null!;
    private Label countdown = null!;
    private Action? request;
    private float secondsLeft;

    private enum Panel { Terms, Sure, Last, Gone, Failed }

    /// <summary>Begins with the terms.</summary>
    /// <param name="onConfirmed">Asks for the deletion; <see cref="LoginOutComplete"/> tells what came of it.</param>
    public void Show(Action onConfirmed)
    {
        (request, secondsLeft) = (onConfirmed, SecondsToThink);
        ShowWaiting(false);
        ShowPanel(Panel.Terms);
        RefreshLogoutButton();
    }

    public void LoginOutComplete(bool isSuccess)
    {
        ShowWaiting(false);
        ShowPanel(isSuccess ? Panel.Gone : Panel.Failed);
    }

    protected override void OnWake()
    {
        outlets = new(Object);
        (agreement, countdown) = (Get<Toggle>("ToggleChoise"), Get<Label>("LogoutTimerText"));
        SDKExtension.BindFunctionBtn(SDKOpenFunction.ShowPolicy, Get<Button>("Btnyszc"));
        agreement.Changed.Add(_ => RefreshLogoutButton());
        Bind("BtnLogout", () => ShowPanel(Panel.Sure));
        Bind("BtnConfirmPanel1True", () => ShowPanel(Panel.Last));
        Bind("BtnConfirmPanel2Logout", OnConfirmLogout);
        Bind("BtnQuitGame", () => Game.Quit());
        foreach (string button in (string[])["BtnCancel", "BtnConfirmPanel1Cancel", "BtnConfirmPanel2Cancel", "BtnLogoutFailClose"])
            Bind(button, () => Object.Active = false);
    }

    /// <summary>Where lines are short, they stand further apart on a screen that lies.</summary>
    protected override void OnStart()
    {
        if (AppSetting.IsPortrait || LangModule.LangTypeStatic is not (ELangType.ZH_CN or ELangType.ZH_TW or ELangType.KO)) return;
        if (outlets.GetComponen<VerticalLayout>("TipsgGroup") is { } lines) lines.Spacing = AiryLines;
    }

    protected override void OnFrame()
    {
        if (secondsLeft <= 0) return;
        secondsLeft -= Game.Clock.Delta;
        RefreshLogoutButton();
    }

    private T Get<T>(string outlet) where T : class => outlets.GetComponen<T>(outlet)
        ?? throw new InvalidOperationException($"{Object.Path} has no {typeof(T).Name} {outlet}.");

    private void Bind(string button, Action action) => Get<Button>(button).Clicked.Add(action);

    private void OnConfirmLogout()
    {
        ShowWaiting(true);
        request?.Invoke();
    }

    private void ShowPanel(Panel shown)
    {
        for (int i = 0; i < Panels.Length; i++)
            if (outlets.GetSceneObject(Panels[i]) is { } panel) panel.Active = i == (int)shown;
    }

    private void ShowWaiting(bool isWaiting)
    {
        if (outlets.GetSceneObject("LoginUIRoot") is { } cover) cover.Active = isWaiting;
    }

    private void RefreshLogoutButton()
    {
        bool isReady = secondsLeft <= 0 && agreement.IsOn;
        string word = GameFrameWorkLang.Get(Word);
        countdown.Text = secondsLeft > 0 ? $"{word}({(int)secondsLeft})" : word;
        Get<Button>("BtnLogout").Object.Active = isReady;
        if (outlets.GetSceneObject("LogoutTimer") is { } timer) timer.Active = !isReady;
    }
}
