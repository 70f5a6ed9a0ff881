using System.Collections;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>Lets code await what a routine can yield. Wherever it began, it goes on among the game's routines.</summary>
public readonly struct FrameAwaiter : INotifyCompletion
{
    private readonly object what;

    internal FrameAwaiter(object what) => this.what = what;

    public bool IsCompleted => what is Operation { IsDone: true };

    public void GetResult() { }

    public void OnCompleted(Action goOn) => GameHost.Current.Routines.Start(null, Run(what, goOn));

    private static IEnumerator Run(object what, Action goOn)
    {
        yield return what;
        goOn();
    }
}
