using System.Collections;
using GameFramework;

namespace NewVelk;

/// <summary>A step of the computer's turn, on the object of its <see cref="AIManager"/>, which begins the next one when it ends.</summary>
public abstract class AIBaseState : Behaviour
{
    private readonly List<Tween> motions = [];
    private Routine? work;

    public AIManager aimanager { get; set; } = null!;

    public BaseState thisstate { get; set; }

    /// <summary>Stops whatever the step does; nothing follows.</summary>
    public virtual void StateDestory()
    {
        work?.Stop();
        foreach (Tween motion in motions) motion.Kill();
        motions.Clear();
    }

    public virtual void StateExecute() { }

    public virtual void StateEnd() => aimanager.StateEnd(thisstate);

    /// <summary>Lets the step take its time.</summary>
    protected void Begin(IEnumerator steps)
    {
        motions.Clear();
        work = StartRoutine(steps);
    }

    /// <summary>Ends a motion with the step, should that be stopped.</summary>
    protected Tween Hold(Tween motion)
    {
        motions.Add(motion);
        return motion;
    }

    protected static float Draw(float from, float to) => from + (to - from) * RandomHelper.Generator.NextSingle();
}
