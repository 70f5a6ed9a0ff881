using System.Numerics;
using Engine.Effects;
using Engine.Rendering;
using GameFramework;

namespace Velk.Tests.Framework.UI.Widgets;

public sealed class ModelTests : WidgetTest
{
    [Fact]
    public void Models_keep_within_the_markers_of_their_list()
    {
        foreach ((string name, float x, float y) in new[] { ("UpSide", 0f, 8f), ("DownSide", 0, -3), ("LeftSide", -4, 0), ("RightSide", 5, 0) })
            new SceneObject(name).Transform.Position = new(x, y, 0);
        ModelCut cut = Put<ModelCut>();
        var shared = new Material("Plain");
        MeshRenderer model = Below<MeshRenderer>(cut), hidden = Below<MeshRenderer>(cut);
        EffectPlayer glow = Below<EffectPlayer>(cut), plain = Below<EffectPlayer>(cut);
        (model.Material, hidden.Material, glow.Material, hidden.Object.Active) = (shared, shared, shared, false);
        Play(2);
        Assert.Equal((-4, 5, -3, 8), Edges(model.Material));
        Assert.Equal((-4, 5, -3, 8), Edges(glow.Material));
        Assert.Empty(shared.Values);
        Assert.Equal((shared, Material.Plain), (hidden.Material, plain.Material));

        cut.ResetCutX();
        Assert.Equal((-1000, 1000, -3, 8), Edges(model.Material));
    }

    [Theory]
    [InlineData(CutType.UIItem, "找不到物体--------")]
    [InlineData(CutType.SliderCue, "ModelCut is cut by the play screen, which is not open.")]
    public void Without_edges_nothing_is_cut(CutType type, string mistake)
    {
        ModelCut cut = Put<ModelCut>(one => one.CutType = type);
        MeshRenderer model = Below<MeshRenderer>(cut);
        Play(2);
        Assert.Empty(model.Material.Values);
        Assert.Contains(Log, line => line.EndsWith(mistake));
    }

    [Theory]
    [InlineData(1920, 1)]
    [InlineData(1600, 1)]
    [InlineData(2400, 0.8f)]
    public void Effects_shrink_on_tall_screens(float height, float size)
    {
        Game.Screen.Size = new(1080, height);
        EffectPlayer hidden = null!, late = null!, later = null!;
        Put<UIParticleScale>(scale => (hidden = Below<EffectPlayer>(scale, 2)).Object.Active = false);
        ParicleScale slow = Put<ParicleScale>(scale => (late, later) = (Below<EffectPlayer>(scale, 2), Below<EffectPlayer>(scale, 2)));
        later.Object.Active = false;
        Play(1);
        Assert.Equal((2 * size, 2f), (MathF.Round(hidden.Transform.LocalScale.X, 3), late.Transform.LocalScale.X));
        Play(200);
        Assert.Equal((2 * size, 2f), (MathF.Round(late.Transform.LocalScale.X, 3), later.Transform.LocalScale.X));
        Assert.Equal(Vector3.One, slow.Transform.LocalScale);
    }

    [Fact]
    public void An_effect_grows_sideways_with_its_panel()
    {
        var panel = new SceneObject("panel", Canvas.Transform, layout: true);
        panel.Layout.SizeDelta = new(540, 100);
        var effect = new SceneObject("effect", panel.Transform);
        effect.Transform.LocalScale = new(4, 3, 2);
        effect.Add<EffectScale>();
        Assert.Equal(new(2, 3, 2), effect.Transform.LocalScale);
    }

    private static T Below<T>(Component above, float scale = 1) where T : Component, new()
    {
        var made = new SceneObject(typeof(T).Name, above.Transform);
        made.Transform.LocalScale = new(scale);
        return made.Add<T>();
    }

    private static (float, float, float, float) Edges(Material material) =>
        (material.Get("_MinX").X, material.Get("_MaxX").X, material.Get("_MinY").X, material.Get("_MaxY").X);
}
