using Engine.Rendering;
using Engine.UI;

namespace GameFramework;

/// <summary>
/// Code that stands for an object built from a template: a screen or a row of a list. It finds its widgets by the names of
/// their outlets. <see cref="Bind"/> runs its steps in this order: <see cref="InitializeComponent"/>,
/// <see cref="Initialize"/>, <see cref="SetVisible"/>, <see cref="InitializeSkin"/>, <see cref="OnBound"/>.
/// </summary>
public abstract class UIObject
{
    private Dictionary<string, SceneObject?> objectList = [];
    private Dictionary<Component, AssetHandle>? _dynamicHandles;

    /// <summary>Null before it is bound and after <see cref="Dispose"/>, as are the two below.</summary>
    public SceneObject gameObject { get; private set; } = null!;

    public Transform transform { get; private set; } = null!;

    /// <summary>Null also for an object that stands in the world.</summary>
    public LayoutRect rectTransform { get; private set; } = null!;

    public bool IsVisible { get; private set; } = true;

    /// <summary>Whether it is over, or about to be.</summary>
    protected internal bool m_isDispose { get; private protected set; }

    /// <summary>Takes an object over and switches it on.</summary>
    public void Bind(SceneObject thing)
    {
        (gameObject, transform, rectTransform) = (thing, thing.Transform, (thing.Transform as LayoutRect)!);
        Normalize();
        objectList = OutletTable.Read(thing.Need<IUIoutlet>());
        thing.Active = true;
        InitializeComponent();
        Initialize();
        SetVisible(IsVisible);
        InitializeSkin();
        OnBound();
    }

    /// <summary>The object of an outlet. One that is missing is told in the log and comes as null.</summary>
    public SceneObject Get(string name)
    {
        if (objectList.TryGetValue(name, out SceneObject? found)) return found!;
        CLog.Error("未找到GameObject对象,请在UIOutlet中设置:" + name);
        return null!;
    }

    /// <summary>A component of an outlet's object, or its layout rectangle; null when it has none of the type.</summary>
    /// <inheritdoc cref="Get(string)"/>
    public T Get<T>(string name) where T : class => OutletTable.Part<T>(Get(name))!;

    /// <summary>A component of an object that is no outlet. A path that leads nowhere is told in the log and gives null.</summary>
    /// <param name="parent">Where the path begins; null for this object.</param>
    public T? GetComponen<T>(string path, Transform? parent = null) where T : class
    {
        parent ??= transform;
        if (parent.Find(path) is { } found) return OutletTable.Part<T>(found.Object);
        CLog.Error($"父对象[{parent.Object.Name}],子路径[{path}]下未找到[{typeof(T).Name}]类型的对象");
        return null;
    }

    /// <inheritdoc cref="GetComponen{T}(string, Transform)"/>
    public T? GetComponen<T>(string path, Component parent) where T : class => GetComponen<T>(path, parent.Transform);

    /// <inheritdoc cref="GetComponen{T}(string, Transform)"/>
    public T? GetComponen<T>(string path, SceneObject parent) where T : class => GetComponen<T>(path, parent.Transform);

    /// <summary>Shows or hides it by its size: it stays active. Before it is bound, this is noted and done then.</summary>
    public virtual void SetVisible(bool visible)
    {
        VisibleBefore(visible);
        VisibleImp(visible);
        IsVisible = visible;
    }

    public void ShowObject(params ReadOnlySpan<SceneObject> objects)
    {
        foreach (SceneObject thing in objects) thing.SetVisible(true);
    }

    /// <summary>Hides the objects of all outlets.</summary>
    public void HideAllObject()
    {
        foreach (SceneObject? thing in objectList.Values)
            if (thing.Exists()) thing.SetVisible(false);
    }

    /// <summary>Shows a sprite from an asset package and holds the package until <see cref="ReleaseDynamicResLoad"/> or the next sprite.</summary>
    public void SetSprite(Image? image, string spriteName, string atlasName, bool nativeSize = false) =>
        Hold(image, () => image.SetSpriteForNewRes(spriteName, atlasName, nativeSize, autoRelease: false));

    /// <inheritdoc cref="SetSprite(Image, string, string, bool)"/>
    public void SetSprite(SpriteRenderer? renderer, string spriteName, string atlasName, bool nativeSize = false) =>
        Hold(renderer, () => renderer.SetSpriteImageForNewRes(spriteName, atlasName, nativeSize, autoRelease: false));

    /// <summary>Gives back all packages that <see cref="SetSprite(Image, string, string, bool)"/> holds.</summary>
    public void ReleaseDynamicResLoad()
    {
        if (_dynamicHandles == null) return;
        foreach (AssetHandle handle in _dynamicHandles.Values) handle.Release();
        GameFrameEntry.GetModule<YOResourcesModule>().UnloadUnusedAssets();
        _dynamicHandles = null;
    }

    /// <summary>Lets go of the object; whoever made that destroys it.</summary>
    public virtual void Dispose()
    {
        (gameObject, transform, rectTransform, objectList) = (null!, null!, null!, []);
        m_isDispose = true;
    }

    /// <summary>Brings the object into its own size.</summary>
    protected virtual void Normalize() => transform.LocalScale = Vector3.One;

    /// <summary>Here the widgets are fetched with <see cref="Get{T}"/>.</summary>
    protected virtual void InitializeComponent() { }

    protected virtual void Initialize() { }

    protected virtual void InitializeSkin() { }

    /// <summary>The last step: here it sets itself up.</summary>
    protected virtual void OnBound() { }

    protected virtual void VisibleBefore(bool visible) { }

    protected virtual void VisibleImp(bool visible)
    {
        if (gameObject.Exists()) gameObject.SetVisible(visible);
    }

    private void Hold(Component? target, Func<AssetHandle?> load)
    {
        if (!AppSetting.UseNewRes)
        {
            CLog.Error("仅支持新资源加载");
            return;
        }
        if (!target.Exists() || load() is not { } handle) return;
        _dynamicHandles ??= [];
        if (_dynamicHandles.Remove(target, out AssetHandle? older)) older.Release();
        _dynamicHandles[target] = handle;
    }
}
