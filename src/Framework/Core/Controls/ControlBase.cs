namespace GameFramework;

/// <summary>
/// A control of which there is one, reached from anywhere through <see cref="I"/>. That makes it on the first request;
/// whether it takes part in the game is up to <see cref="MineGameLogicModule"/>.
/// </summary>
public abstract class ControlBase<T> : IControl where T : ControlBase<T>, new()
{
    private static readonly PerGame<T?> instance = new();

    public static T I => instance.Value ??= new();

    public bool ActiveUpdate { get; set; }

    public virtual void OnInit() { }

    public virtual void Updata(float elapse, float realElapse) { }

    /// <summary>The next <see cref="I"/> is a new one.</summary>
    public virtual void OnDispose()
    {
        ActiveUpdate = false;
        instance.Value = null;
    }
}
