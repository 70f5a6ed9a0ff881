using System.Reflection;
using Engine.Effects;
using Engine.UI;

namespace Engine.Animation;

/// <summary>One playing of a clip on the objects of a player.</summary>
internal sealed class ClipRun
{
    private readonly List<(ClipMove Move, ClipTarget Target, float[] Start)> moves = [];
    private readonly ClipPlayer player;
    private int nextCue;

    /// <param name="target">Finds an object by its path; null, with a line in the log, when it is missing.</param>
    public ClipRun(ClipPlayer player, Clip clip, Func<string, ClipTarget?> target)
    {
        (this.player, Clip) = (player, clip);
        foreach (ClipMove move in clip.Moves)
            if (target(move.Path) is { } found) moves.Add((move, found, [.. move.Curves.Select(curve => found[curve.What])]));
    }

    public Clip Clip { get; }

    /// <summary>Puts everything where it is at a time.</summary>
    /// <param name="share">How much of the way from where things stood when the clip began to where it wants them.</param>
    public void Show(float time, float share)
    {
        foreach ((ClipMove move, ClipTarget target, float[] start) in moves)
        {
            if (!target.Object.Exists()) continue;
            for (int i = 0; i < start.Length; i++)
            {
                (ClipValue what, KeyFrames<float> values) = move.Curves[i];
                float value = values.At(time);
                target[what] = what == ClipValue.Active ? value : start[i] + (value - start[i]) * share;
            }
            if (move.Sprites != null) target.Sprite = move.Sprites.At(time).Asset;
        }
    }

    /// <summary>Does what is due until a time.</summary>
    public void RunCues(float time)
    {
        while (nextCue < Clip.Cues.Count && Clip.Cues[nextCue].At <= time) Run(Clip.Cues[nextCue++]);
    }

    public void Rewind() => nextCue = 0;

    private void Run(ClipCue cue)
    {
        if (player.Target(cue.Path) is not { } target) return;
        if (cue.Effect != null) Start(cue.Effect.Asset, target);
        else Call(cue.Method!, target);
    }

    private static void Start(Recipe? recipe, SceneObject target)
    {
        var effect = target.Get<EffectPlayer>();
        if (effect == null)
        {
            effect = target.Add<EffectPlayer>();
            if (target.GetAbove<Canvas>() is { } canvas) (effect.SortingLayer, effect.SortingOrder) = (canvas.SortingLayer, canvas.SortingOrder + 1);
        }
        effect.Recipe = recipe;
        effect.Play();
    }

    private void Call(string method, SceneObject target)
    {
        foreach (Component component in target.Components)
            if (component.GetType().GetMethod(method, BindingFlags.Instance | BindingFlags.Public, []) is { } found)
            {
                found.Invoke(component, BindingFlags.DoNotWrapExceptions, null, null, null);
                return;
            }
        Log.Error($"The clip {Clip.Name} calls {method}, which no component of {target.Path} has.");
    }
}
