using System.Collections;
using Engine.UI;

namespace GameFramework;

/// <summary>
/// A screen: a menu, a dialog, a tip. Its constructor chooses layer and animations. <see cref="UIModule.Show{T}"/> creates it
/// and loads the template "UI/" + <see cref="UIPath"/>; frames later it is bound (see <see cref="UIObject"/>), refreshed,
/// animated and open. Whatever fails on the way is logged, and the screen is gone: it can be shown again.
/// </summary>
public abstract class BaseUI : UIObject
{
    private object[]? _args;
    private AssetHandle? _assetHandle;
    private ResourcesInfo? _resInfo;

    /// <summary>The layer in which it is shown.</summary>
    public EUINode UINode { get; protected set; } = EUINode.UIWindow;

    public EUIAnim OpenAnim { get; protected set; }

    public EUIAnim CloseAnim { get; protected set; }

    /// <summary>Whether the mask for waiting is shown until the template is there.</summary>
    public bool EnableLoading { get; protected set; }

    public bool ShowTop { get; set; } = true;

    /// <summary>Called by <see cref="CloseSelf"/> before the screen closes.</summary>
    public Action? CloseAction { get; set; }

    /// <summary>Where the template lies below "UI/": the last part of the namespace and the name of the class.</summary>
    public virtual string UIPath => ScreenPath.Of(GetType());

    /// <summary>Whether it is on its way out: what it had still planned counts no more.</summary>
    protected bool IsClosing { get; private set; }

    /// <summary>Its place among the windows, from 1 on; 0 in other layers.</summary>
    internal int WindowNum { get; private set; }

    private static UIModule Module => GameFrameEntry.GetModule<UIModule>();

    /// <summary>The first argument of exactly this type or, for a class, of one derived from it; without one the type's default.</summary>
    public T? GetArg<T>() => (_args ?? []).OfType<T>().FirstOrDefault();

    /// <summary>The argument at a place; the type's default when there is none.</summary>
    /// <exception cref="InvalidCastException">It is of another type.</exception>
    public T? GetArg<T>(int index) => _args?.ElementAtOrDefault(index) is { } argument ? (T)argument : default;

    public override void SetVisible(bool visible)
    {
        base.SetVisible(visible);
        MsgDispatcher.SendMessage(GlobalEventType.GF_VisibleUI, this, visible);
    }

    /// <summary>Shows what has changed; also called once while it opens.</summary>
    public virtual void Refresh() { }

    public virtual void CloseSelf()
    {
        CloseAction?.Invoke();
        string name = GetType().Name;
        if (Module.GetUI(name) == this) Module.CloseForName(name);
    }

    /// <summary>Done when the screen stands, or never will.</summary>
    public virtual Task Await()
    {
        var done = new TaskCompletionSource();
        UpdateManager.Instance.StartRoutine(Wait());
        return done.Task;

        IEnumerator Wait()
        {
            yield return AwaitIEnumerator();
            done.SetResult();
        }
    }

    /// <summary>As <see cref="Await"/>, for routines.</summary>
    public virtual IEnumerator AwaitIEnumerator()
    {
        while (!gameObject.Exists() && !m_isDispose) yield return null;
        if (!m_isDispose) MsgDispatcher.SendMessage(GlobalEventType.GF_LoadUIOver, this);
    }

    public override void Dispose()
    {
        base.Dispose();
        _args = null;
    }

    internal void Open(object[] args)
    {
        _args = args;
        try
        {
            showLoading();
            if (AppSetting.UseNewRes) _assetHandle = Module.LoadUI(UIPath, UINode.ToString(), (SceneObject? copy, AssetHandle _) => OnLoaded(copy));
            else Module.LoadUI(UIPath, UINode.ToString(), (SceneObject? copy, ResourcesInfo info) => OnLoaded(copy, info));
        }
        catch (Exception error)
        {
            Fail(error, null);
        }
    }

    /// <summary>Closes it with its animation, over the next frames.</summary>
    internal void Close() => UpdateManager.Instance.StartRoutine(CloseInSteps());

    /// <summary>Closes it at once, and tells nobody.</summary>
    internal void CloseNow()
    {
        IsClosing = true;
        Attempt(CloseBefore);
        m_isDispose = true;
        gameObject.OrNull()?.Destroy();
        Attempt(Dispose);
    }

    /// <summary>The first thing on the way out.</summary>
    protected virtual void CloseBefore() { }

    /// <summary>The screen is open: its animation is over.</summary>
    protected virtual void OpenLater() { }

    /// <summary>How it opens with <see cref="EUIAnim.Customize"/>; unless overridden by the clip "WindowOpen", if the template has a player with it.</summary>
    protected virtual IEnumerator OpenAnimCustomize() => WindowClips.Play(gameObject, "WindowOpen");

    /// <summary>How it closes with <see cref="EUIAnim.Customize"/>; unless overridden by the clip "WindowClose".</summary>
    protected virtual IEnumerator CloseAnimCustomize() => WindowClips.Play(gameObject, "WindowClose");

    protected virtual void showLoading()
    {
        if (EnableLoading) Module.Loading?.SetVisible(true);
    }

    protected virtual void closeLoading()
    {
        if (EnableLoading) Module.Loading?.SetVisible(false);
    }

    private void OnLoaded(SceneObject? copy, ResourcesInfo? info = null)
    {
        _resInfo = info;
        if (m_isDispose)
        {
            copy?.DestroyNow();
            Attempt(closeLoading);
            GiveTemplateBack();
            return;
        }
        try
        {
            Bind(copy ?? throw new GameFrameworkException($"The template UI/{UIPath} cannot be built."));
            if (UINode == EUINode.UIWindow) SetWindowSorting();
            closeLoading();
            Refresh();
            UpdateManager.Instance.StartRoutine(PlayOpenAnim());
        }
        catch (Exception error)
        {
            Fail(error, copy);
        }
    }

    /// <summary>Gives it a canvas above all other windows.</summary>
    private void SetWindowSorting()
    {
        var canvas = gameObject.GetOrAdd<Canvas>();
        canvas.OverridesSorting = true;
        WindowNum = Module.GetWindowNum() + 1;
        canvas.SortingOrder = Module.UIWindowCanvasSortingOrderBy300 ? 200 * WindowNum - 100 : 3 * WindowNum + 7;
        canvas.SortingLayer = Host.SortingLayers[nameof(EUINode.UIWindow)];
        gameObject.GetOrAdd<HitTester>();
    }

    private IEnumerator PlayOpenAnim()
    {
        yield return OpenAnim == EUIAnim.Customize ? OpenAnimCustomize() : Module.UIAnim(gameObject, OpenAnim);
        if (IsClosing) yield break;
        try
        {
            OpenLater();
        }
        catch (Exception error)
        {
            Fail(error, gameObject);
            yield break;
        }
        MsgDispatcher.SendMessage(GlobalEventType.OpenUI, this);
    }

    private IEnumerator CloseInSteps()
    {
        IsClosing = true;
        Attempt(CloseBefore);
        if (CloseAnim != EUIAnim.None && gameObject.Exists()) StopAnswering();
        yield return CloseAnim == EUIAnim.Customize ? CloseAnimCustomize() : Module.UIAnim(gameObject, CloseAnim);
        if (m_isDispose) yield break; // its template came meanwhile, and failed
        m_isDispose = true;
        yield return Engine.Wait.EndOfFrame;
        if (gameObject.Exists())
        {
            Attempt(() => SetVisible(false));
            gameObject.Destroy();
        }
        Attempt(Dispose);
        yield return Engine.Wait.EndOfFrame;
        GiveTemplateBack();
        MsgDispatcher.SendMessage(GlobalEventType.CloseUI, this);
    }

    /// <summary>On its way out it still keeps touches from what lies behind, but does nothing more with them.</summary>
    private void StopAnswering()
    {
        var cover = new SceneObject("Cover", transform, layout: true) { Layer = gameObject.Layer };
        cover.Layout.Fill();
        cover.Add<EmptyImage>();
    }

    private void GiveTemplateBack()
    {
        if (_assetHandle != null)
        {
            _assetHandle.Release();
            GameFrameEntry.GetModule<YOResourcesModule>().UnloadUnusedAssets();
        }
        if (_resInfo != null) Module.UnloadUI(_resInfo);
        (_assetHandle, _resInfo) = (null, null);
    }

    private void Fail(Exception error, SceneObject? copy)
    {
        Log.Exception(error);
        Module.Forget(this);
        IsClosing = true;
        copy.OrNull()?.Destroy();
        Attempt(closeLoading);
        Attempt(Dispose);
        m_isDispose = true;
        GiveTemplateBack();
    }

    /// <summary>Takes a step in which a screen may fail without being left standing.</summary>
    private static void Attempt(Action step)
    {
        try
        {
            step();
        }
        catch (Exception error)
        {
            Log.Exception(error);
        }
    }
}
