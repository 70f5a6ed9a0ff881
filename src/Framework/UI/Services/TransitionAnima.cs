using Engine.UI;

namespace GameFramework;

/// <summary>
/// Fades the whole display to black and back while the scene changes behind it. As long as it is not clear nothing can be
/// touched. It goes by real time, so a paused game fades too.
/// </summary>
public sealed class TransitionAnima : Behaviour
{
    private const float FadeSeconds = 0.5f, Side = 4000;
    private const int AboveAll = 9999;

    private static readonly PerGame<TransitionAnima?> instance = new();

    private Image curtain = null!;

    /// <summary>What was asked for last.</summary>
    private TransitionAnimaType animaType;

    /// <summary>The game's one, made when it is first needed.</summary>
    public static TransitionAnima I => instance.Value.OrNull() ?? (instance.Value = Create());

    /// <param name="callback">Called when all is black; at once when it is, or is about to be.</param>
    public void Hide(Action? callback = null) => Play(TransitionAnimaType.Hide, callback);

    /// <param name="callback">Called when the game is seen; at once when it is, or is about to be.</param>
    public void Show(Action? callback = null) => Play(TransitionAnimaType.Show, callback);

    private static TransitionAnima Create()
    {
        var view = new SceneObject("TransitionAnimaView", layout: true);
        view.Persist();
        view.Add<Canvas>().SortingOrder = AboveAll;
        view.Add<HitTester>();
        var picture = new SceneObject("imgObj", view.Transform, layout: true);
        picture.Layout.SizeDelta = new(Side);
        var anima = view.Add<TransitionAnima>();
        anima.curtain = picture.Add<Image>();
        anima.curtain.Color = Color.Clear;
        return anima;
    }

    private void Play(TransitionAnimaType wanted, Action? callback)
    {
        if (animaType == wanted)
        {
            callback?.Invoke();
            return;
        }
        animaType = wanted;
        bool isShow = wanted == TransitionAnimaType.Show;
        curtain.Enabled = true;
        curtain.Color = isShow ? Color.Black : Color.Clear;
        curtain.ColorTo(isShow ? Color.Clear : Color.Black, FadeSeconds).SetEase(Ease.Linear).OnRealTime().OnDone(() =>
        {
            callback?.Invoke();
            if (animaType == TransitionAnimaType.Show) curtain.Enabled = false;
        });
    }
}
