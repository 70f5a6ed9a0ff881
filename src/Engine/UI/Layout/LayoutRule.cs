namespace Engine.UI;

/// <summary>
/// Keeps rectangles in an order that follows from others. The rules are applied before each drawing at which something
/// has changed, again and again until nothing moves any more.
/// </summary>
public abstract class LayoutRule : Behaviour
{
    /// <summary>Applies the rule now, for code that must know the places at once.</summary>
    public void Arrange()
    {
        try
        {
            Apply();
        }
        catch (Exception error)
        {
            Log.Exception(error);
        }
    }

    /// <summary>Sets only what differs from what is there.</summary>
    private protected abstract void Apply();

    private protected override void Activated()
    {
        base.Activated();
        Game.Canvases.Add(this);
    }

    private protected override void Deactivated()
    {
        base.Deactivated();
        Game.Canvases.Remove(this);
    }

    /// <summary>Has the rules applied before the next drawing.</summary>
    private protected void Set<T>(ref T member, T value)
    {
        member = value;
        if (IsActive) Game.Canvases.Changes++;
    }
}
