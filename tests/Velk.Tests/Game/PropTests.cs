using System.Numerics;
using GameFramework;
using NewVelk;

namespace Velk.Tests.Game;

public sealed class PropTests : CoreTest
{
    [Theory]
    [InlineData(new[] { 0, 0, 0, 1 }, "107 WhitePut, 108 GoldPut")]
    [InlineData(new[] { 3, 0, 0, 0 }, "101 WhiteCue")]
    [InlineData(new[] { 0, 1, 1, 0 }, "103 WhiteCatch, 104 GoldCatch, 105 WhiteLine, 106 GoldLine")]
    [InlineData(new[] { 0, 0, 0, 0 }, "0 None")]
    [InlineData(new int[0], "0 None")]
    [InlineData(null, "0 None")]
    public void Props_are_drawn_by_their_weights(int[]? weights, string kinds)
    {
        Take(weights);
        Assert.Equal(kinds, string.Join(", ", Enumerable.Range(0, 200).Select(_ => Draw()).Distinct().Order()));
    }

    [Fact]
    public void A_level_that_brings_a_new_prop_begins_with_it()
    {
        SceneControl.I.GetSceneConfig(1005).UnlockInfo = LevelFuncType.UnlockLine;
        for (int i = 0; i < 10; i++)
        {
            Take([1, 0, 0, 0]);
            Assert.EndsWith("Line", Draw());
            Assert.EndsWith("WhiteCue", Draw());
        }
    }

    [Fact]
    public void A_prop_counts_for_one_shot()
    {
        object[]? caught = null;
        MsgDispatcher.AddEventListener(NewVelk.GlobalEventType.CatchBall, args => caught = args);
        List<PropState> states = [];
        foreach (PropType type in (PropType[])[PropType.GoldLine, PropType.WhiteCue, PropType.WhitePut, PropType.GoldCatch])
        {
            PropControl.I.GetProp(type, Vector3.UnitX);
            states.Add(PropControl.I.GetState());
        }
        Assert.Equal([PropState.Line, PropState.Line, PropState.Put, PropState.Put], states);
        Assert.Equal([Vector3.UnitX, PropType.GoldCatch], caught!);
        PropControl.I.ResetState();
        Assert.Equal(PropState.None, PropControl.I.GetState());
    }

    private static void Take(int[]? weights)
    {
        SceneControl.I.SetCurSelectID(1005);
        SceneControl.I.GetSceneConfig(1005).PropRate = weights;
        PropControl.I.SetRate(null);
    }

    private static string Draw()
    {
        PropControl.I.RandomPropEffectID(out int effect, out PropType type);
        return $"{effect} {type}";
    }
}
