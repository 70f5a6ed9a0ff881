namespace GameFramework;

/// <summary>The fade over the whole screen; so far it is always black at once.</summary>
public sealed class TransitionAnima
{
    private static readonly PerGame<TransitionAnima> instance = new(static () => new());

    public static TransitionAnima I => instance.Value;

    public void Hide(Action onHidden) => onHidden();
}
