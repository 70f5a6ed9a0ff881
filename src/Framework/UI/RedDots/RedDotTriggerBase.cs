namespace GameFramework;

/// <summary>Decides whether the dots of a type are shown. It needs a constructor without arguments and a <see cref="RedDotTriggerAttribute"/>.</summary>
public class RedDotTriggerBase
{
    /// <param name="args">What was given to <see cref="RedDotModule.NotifyAll"/>; null when a dot asks for itself.</param>
    public virtual bool ShowRedDot(RedDotArgsBase? args) => false;
}
