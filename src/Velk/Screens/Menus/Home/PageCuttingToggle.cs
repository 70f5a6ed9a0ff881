using Engine.UI;
using GameFramework;

namespace NewVelk.UI.MainMenu;

/// <summary>A tab of the bar with the kinds of play: chosen, at rest, or locked.</summary>
public sealed class PageCuttingToggle
{
    private const float FadeSeconds = 0.5f;

    private CanvasGroup highlight = null!;
    private SceneObject redPoint = null!, padlock = null!;
    private Button background = null!;
    private Action? onChosen, onLeave, onLockClick;
    private BoolDelegate? isUnlocked, hasRedPoint;
    private bool isChosen;

    public delegate bool BoolDelegate();

    public Transform transform { get; private set; } = null!;

    /// <summary>Game seconds for which the bar takes no touches while this tab comes, and while it goes.</summary>
    public float InTime { get; private set; }

    /// <inheritdoc cref="InTime"/>
    public float OutTime { get; private set; }

    /// <summary>Takes over the tab's object, which has its parts by name.</summary>
    /// <param name="isUnlocked">Null for a tab that is always open.</param>
    /// <param name="hasRedPoint">Null for one without news.</param>
    public void Init(
        Transform tab, float inTime, float outTime, Action? onChosen, Action? onLeave, Action? onLockClick, BoolDelegate? isUnlocked, BoolDelegate? hasRedPoint)
    {
        (transform, InTime, OutTime) = (tab, inTime, outTime);
        (this.onChosen, this.onLeave, this.onLockClick) = (onChosen, onLeave, onLockClick);
        (this.isUnlocked, this.hasRedPoint) = (isUnlocked, hasRedPoint);
        tab.Object.Active = true;
        highlight = Part("Highlight").Need<CanvasGroup>();
        (redPoint, padlock) = (Part("RedPoint"), Part("Lock"));
        background = Part("Background").Need<Button>();
        background.AddClick(CLickEvent);
        padlock.AddClick(LockCLickEvent);
    }

    public void Chosen()
    {
        if (isChosen) return;
        isChosen = true;
        onChosen?.Invoke();
        highlight.FadeTo(1, FadeSeconds);
    }

    public void Leave()
    {
        if (!isChosen) return;
        isChosen = false;
        onLeave?.Invoke();
        highlight.FadeTo(0, FadeSeconds);
    }

    public void ShowRedPoint() => redPoint.Active = hasRedPoint?.Invoke() == true;

    public void ShowLock() => padlock.Active = isUnlocked?.Invoke() == false;

    public void SetBtnActive(bool isActive) => background.Interactable = isActive;

    public void CLickEvent()
    {
        Chosen();
        AudioControl.I.Play(AudioDefine.Click);
    }

    public void LockCLickEvent()
    {
        onLockClick?.Invoke();
        AudioControl.I.Play(AudioDefine.Click);
    }

    private SceneObject Part(string name) =>
        transform.Find(name)?.Object ?? throw new InvalidOperationException($"The tab {transform.Object.Path} has no {name}.");
}
