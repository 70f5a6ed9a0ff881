namespace GameFramework;

/// <summary>
/// A row of a list. A screen keeps one such row in its template, usually hidden, and makes its items from copies of it;
/// the row needs an outlet table of its own.
/// </summary>
public abstract class BaseItem : UIObject
{
    public virtual string UIPath => ScreenPath.Of(GetType());

    /// <summary>Copies a row and takes the copy over.</summary>
    public void Instantiate(SceneObject template, Transform parent) => Bind(template.Clone(parent, active: false));

    /// <inheritdoc cref="Instantiate(SceneObject, Transform)"/>
    public void Instantiate(IUIoutlet template, Transform parent) => Instantiate(template.MgameObject, parent);

    /// <summary>Takes an object over as it is.</summary>
    public void InstantiateNoNewItem(SceneObject thing) => Bind(thing);

    public virtual void Refresh() { }

    /// <summary>Destroys the row.</summary>
    public override void Dispose()
    {
        gameObject.OrNull()?.Destroy();
        base.Dispose();
    }
}
