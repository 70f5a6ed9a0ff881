/*
 * Builds the rating screen and switches its parts, while the click handlers in the other half of
 * the class decide what an answer does. Open reuses the screen in root, adopts the one handed in,
 * or loads the usual one and comes back with it. BuildView fills outlets, from which parts are
 * found by name, then binds the buttons of one layout; Begin resets the screen for each showing.
 */
using Engine.UI;
using GameFramework;

namespace Velk.Sdk;

// What stands on the screen. Builds may bring their own: what it lacks stays away.
public sealed partial class EvaluateUI
{
    private const string Layer = nameof(EUINode.UIMessage);
    private const float NarrowWidth = 720, NarrowScale = 0.66f, LowHeight = 950;

    private SceneObject? root;
    private Dictionary<string, SceneObject?> outlets = [];
    private List<Image> stars = [];

    private static UIModule Ui => GameFrameEntry.GetModule<UIModule>();

    /// <summary>The usual screen comes some frames later.</summary>
    private void Open(SceneObject? screen)
    {
        if (root.Exists())
        {
            // The screen handed in belongs to this class, so a surplus one is destroyed, but the
            // one already in use may be handed in again and must survive.
            if (screen.Exists() && screen != root) screen.Destroy();
            Begin();
        }
        else if (screen.Exists()) BuildView(screen);
        else
        {
            Ui.LoadUI("EvaluateUI", Layer, (SceneObject? built, ResourcesInfo _) =>
            {
                // Goes through Open again because another screen may have taken root during
                // loading; the late one is then destroyed instead of replacing it.
                if (built.Exists()) Open(built);
            });
        }
    }

    /// <summary>
    /// Sets root and outlets before binding, since the bind methods look their parts up there.
    /// Every type but new2Point51 and old gets the "New" layout, Close included.
    /// </summary>
    private void BuildView(SceneObject screen)
    {
        root = screen;
        root.Transform.SetParent(Ui._GetUINode(Layer), keepWorldPose: false);
        root.Transform.LocalScale = new(ScaleOn(Ui.canvas));
        root.Layout.Fill();
        outlets = root.Get<IUIoutlet>() is { } table ? OutletTable.Read(table) : [];
        (string layout, Action bind) = type switch
        {
            EvaluateType.new2Point51 => ("XunWenpingjia", BindQuestion),
            EvaluateType.old => ("Old", (Action)BindOld),
            _ => ("New", BindStars),
        };
        foreach (string one in (string[])["Old", "New", "XunWenpingjia"])
            if (outlets.GetValueOrDefault(one) is { } part) part.Active = one == layout;
        bind();
        Begin();
    }

    /// <summary>
    /// Undoes what AskWhy left from the last showing and lets a star be chosen again.
    /// </summary>
    private void Begin()
    {
        hasChosen = false;
        Switch(isOn: false, "Choise", "NewBtnTrue", "NewBtnFasle");
        Switch(isOn: true, "NewBtnNext");
        root!.Active = true;
    }

    /// <summary>
    /// In portrait only a reference width of exactly 720 shrinks the screen, to 0.66. In landscape
    /// a canvas 760 high gives 760 / 950 = 0.8, and from 950 up the scale stays 1.
    /// </summary>
    private static float ScaleOn(SceneObject canvas)
    {
        if (canvas.Get<CanvasScaler>() is not { } scaler) return 1;
        if (AppSetting.IsPortrait) return scaler.ReferenceSize.X == NarrowWidth ? NarrowScale : 1;
        return Math.Min(1, canvas.Layout.Size.Y / LowHeight);
    }

    private void BindQuestion()
    {
        Write("XwTitle", "EvaluateUI.xunwenTitle");
        Bind("btnXwNo", OnClickInquiryNo, "EvaluateUI.xunwenNo");
        Bind("btnXwGoEvaluate", OnClickInquiryYes, "EvaluateUI.xunwenYes");
    }

    private void BindOld()
    {
        Bind("btnUnLike", OnClickUnLike);
        Bind("btnWait", OnClickWait);
        Bind("btnGoEvaluate", OnClickGoEvaluate);
    }

    private void BindStars()
    {
        Write("New_title", "EvaluateUI.Title");
        Write("New_Des", "EvaluateUI.Des");
        Bind("NewBtnFasle", OnClickFalse, "EvaluateUI.False");
        Bind("NewBtnTrue", OnClickTrue, "EvaluateUI.True");
        Bind("NewBtnNext", OnClickNext, "EvaluateUI.Ignore");
        // The name of a star's object must be its number, because OnClickStar parses it; any other
        // name counts as 0 stars.
        foreach (Button star in GetOutletObject("NoChoise")?.GetAllBelow<Button>(includeInactive: true) ?? [])
            star.Clicked.Add(() => OnClickStar(star.Object.Name));
        stars = GetOutletObject("Choise")?.GetAllBelow<Image>(includeInactive: true) ?? [];
    }

    /// <summary>Shows the few stars that the player gave, and offers him to say what is wrong.</summary>
    private void AskWhy(int count)
    {
        // Relies on the order of the images: a count of 3 shows indices 0 to 2 and hides the rest.
        for (int i = 0; i < stars.Count; i++) stars[i].Object.Active = i < count;
        Switch(isOn: true, "Choise", "NewBtnTrue", "NewBtnFasle");
        Switch(isOn: false, "NewBtnNext");
    }

    /// <summary>
    /// Skips a missing part silently, whereas GetOutletObject logs an error for it.
    /// </summary>
    private void Switch(bool isOn, params ReadOnlySpan<string> names)
    {
        foreach (string name in names)
            if (outlets.GetValueOrDefault(name) is { } part) part.Active = isOn;
    }

    /// <summary>
    /// Without a key the button keeps the text it was built with.
    /// </summary>
    private void Bind(string name, Action onClick, string? key = null)
    {
        if (GetOutletComponent<Button>(name) is not { } button) return;
        button.AddClick(onClick);
        if (key != null) Write(button.Object.GetBelow<Label>(includeInactive: true), key);
    }

    private void Write(string name, string key) => Write(GetOutletComponent<Label>(name), key);

    /// <summary>A caption follows the player's language by itself.</summary>
    private static void Write(Label? label, string key)
    {
        if (label is Caption caption) caption.Key = key;
        else if (label != null) label.Text = GameFrameWorkLang.Get(key);
    }

    private T? GetOutletComponent<T>(string name) where T : class => OutletTable.Part<T>(GetOutletObject(name));

    private SceneObject? GetOutletObject(string name)
    {
        if (outlets.GetValueOrDefault(name) is { } found) return found;
        CLog.Error("未找到GameObject对象,请在UIOutlet中设置:" + name);
        return null;
    }
}
