using System.Collections;
using Engine.Physics;
using Engine.UI;

namespace Engine;

/// <summary>
/// A component that takes part in the game's steps. In a frame come the fixed steps with their contacts, pointer and key
/// events, <see cref="OnFrame"/> of every behaviour, routines and tweens, <see cref="OnLateFrame"/>, layout and drawing.
/// An exception in one step is logged, and the next behaviour goes on.
/// </summary>
public abstract class Behaviour : Component
{
    internal bool IsStarted;

    /// <summary>Once, before the first step.</summary>
    protected virtual void OnStart() { }

    /// <summary>Every <see cref="Clock.FixedDelta"/> of game time, before the physics move.</summary>
    protected virtual void OnFixedStep() { }

    protected virtual void OnFrame() { }

    protected virtual void OnLateFrame() { }

    /// <summary>The object's collider touches another one; both sides are told, each with the normal towards itself.</summary>
    protected virtual void OnContact(in Contact contact) { }

    protected virtual void OnTriggerEnter(Collider other) { }

    protected virtual void OnTriggerExit(Collider other) { }

    /// <summary>The window gained or lost the player's attention.</summary>
    protected virtual void OnFocus(bool hasFocus) { }

    /// <summary>The window was put away or came back.</summary>
    protected virtual void OnPause(bool isPaused) { }

    /// <summary>The game ends after this.</summary>
    protected virtual void OnQuit() { }

    /// <summary>Starts work that goes on over frames; see <see cref="Routine"/>.</summary>
    public Routine StartRoutine(IEnumerator steps) => Game.Routines.Start(this, steps);

    public void StopRoutines() => Game.Routines.StopAll(this);

    internal void Take(StepKind step)
    {
        switch (step)
        {
            case StepKind.Start: OnStart(); break;
            case StepKind.Fixed: OnFixedStep(); break;
            case StepKind.Frame: OnFrame(); break;
            case StepKind.LateFrame: OnLateFrame(); break;
            case StepKind.Focus: OnFocus(Game.HasFocus); break;
            case StepKind.Pause: OnPause(Game.IsPaused); break;
            default: OnQuit(); break;
        }
    }

    internal void Meet(in Contact contact) => OnContact(contact);

    internal void Enter(Collider trigger) => OnTriggerEnter(trigger);

    internal void Exit(Collider trigger) => OnTriggerExit(trigger);

    internal override void Refresh()
    {
        base.Refresh();
        if (IsDestroyed || !Object.IsActive) StopRoutines();
    }

    private protected override void Activated()
    {
        Game.Steps.Add(this);
        if (this is IResized) Game.Canvases.Follow(this);
    }

    private protected override void Deactivated()
    {
        Game.Steps.Remove(this);
        if (this is IResized) Game.Canvases.Leave(this);
    }
}
