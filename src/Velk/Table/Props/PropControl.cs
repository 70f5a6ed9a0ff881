using GameFramework;

namespace NewVelk;

/// <summary>Draws the props of a normal level, and keeps what the last one gives for the next shot.</summary>
public sealed class PropControl : ControlBase<PropControl>
{
    /// <summary>Of a hundred props, so many less one are gold.</summary>
    private const int FirstWhite = 40;

    /// <summary>The weights of the props up to and including each kind.</summary>
    private int[] rateSums = [];

    private int drawCount;
    private PropState propState;

    public override void OnInit() => MsgDispatcher.AddEventListener(GlobalEventType.LoadLevelRes, SetRate);

    public override void OnDispose()
    {
        MsgDispatcher.RemoveEventListener(GlobalEventType.LoadLevelRes, SetRate);
        base.OnDispose();
    }

    /// <summary>Takes the weights of the selected level.</summary>
    public void SetRate(object[]? args)
    {
        drawCount = 0;
        int sum = 0;
        rateSums = [.. (SceneControl.I.GetSceneConfig(SceneControl.I.GetSelectID()).PropRate ?? []).Select(weight => sum += weight)];
    }

    /// <summary>Draws a prop. The first one in a level that brings a new kind is of that kind.</summary>
    /// <param name="effectId">How it looks; 0 when the level has none.</param>
    public void RandomPropEffectID(out int effectId, out PropType propType)
    {
        (effectId, propType) = (0, PropType.None);
        if (rateSums is not [.., > 0 and var total]) return;
        int drawn = RandomHelper.Random(0, total - 1);
        int kind = Array.FindIndex(rateSums, sum => drawn < sum) + 1;
        LevelFuncType unlocked = SceneControl.I.GetCurFuncType();
        if (drawCount++ == 0 && unlocked is >= LevelFuncType.UnlockAddCue and <= LevelFuncType.UnlockPutWhiteBall) kind = (int)unlocked;
        bool isGold = RandomHelper.Random(1, 100) < FirstWhite;
        (effectId, propType) = (kind, isGold) switch
        {
            (1, _) => (EffectDefine.WhiteCue, PropType.WhiteCue),
            (2, false) => (EffectDefine.WhiteCatch, PropType.WhiteCatch),
            (2, true) => (EffectDefine.GoldCatch, PropType.GoldCatch),
            (3, false) => (EffectDefine.WhiteLine, PropType.WhiteLine),
            (3, true) => (EffectDefine.GoldLine, PropType.GoldLine),
            (4, false) => (EffectDefine.WhitePut, PropType.WhitePut),
            (4, true) => (EffectDefine.GoldPut, PropType.GoldPut),
            _ => (0, PropType.None),
        };
    }

    /// <summary>The player has won a prop. Another shot does not come this way.</summary>
    /// <param name="position">Where it lay.</param>
    public void GetProp(PropType type, Vector3 position)
    {
        switch (type)
        {
            case PropType.WhiteCatch or PropType.GoldCatch: MsgDispatcher.SendMessage(GlobalEventType.CatchBall, position, type); break;
            case PropType.WhiteLine or PropType.GoldLine: propState = PropState.Line; break;
            case PropType.WhitePut or PropType.GoldPut: propState = PropState.Put; break;
        }
    }

    public PropState GetState() => propState;

    /// <summary>The next shot is struck, or the table goes.</summary>
    public void ResetState() => propState = PropState.None;
}
