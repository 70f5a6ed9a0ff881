namespace Engine;

/// <summary>All running tweens of a game, moved on once a frame in the order in which they were started.</summary>
internal sealed class TweenList
{
    private readonly List<Tween> tweens = [];

    public int Count => tweens.Count;

    public void Add(Tween tween)
    {
        tween.CreatedIn = Host.Clock.Frame;
        tweens.Add(tween);
    }

    /// <summary>Leaves a tween to a sequence.</summary>
    public void Release(Tween tween) => tweens.Remove(tween);

    public void Run(float seconds, float realSeconds)
    {
        int frame = Host.Clock.Frame;
        bool ended = false;
        for (int i = 0; i < tweens.Count; i++)
        {
            Tween tween = tweens[i];
            try
            {
                if (tween.CreatedIn != frame) tween.Step(tween.IsOnRealTime ? realSeconds : seconds);
            }
            catch (Exception error)
            {
                Log.Exception(error);
                tween.Kill();
            }
            ended |= tween.IsFinished;
        }
        if (ended) tweens.RemoveAll(static tween => tween.IsFinished);
    }

    public void KillAll(object tagOrThing)
    {
        foreach (Tween tween in tweens)
            if (Equals(tween.Tag, tagOrThing) || tween.IsBoundTo(tagOrThing)) tween.Kill();
    }
}
