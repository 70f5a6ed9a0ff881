using System.Numerics;

namespace Engine.Tests;

public sealed class SceneTests : IDisposable
{
    private readonly GameHost game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_child_follows_its_parent_and_can_leave_without_moving()
    {
        var parent = new SceneObject("parent");
        parent.Transform.Position = new(1, 2, 3);
        parent.Transform.LocalAngles = new(0, 90, 0);
        parent.Transform.LocalScale = new(2);
        var child = new SceneObject("child", parent.Transform);
        child.Transform.LocalPosition = new(0, 0, 1);
        Near(new(3, 2, 3), child.Transform.Position); // forward, turned right
        child.Transform.SetParent(null);
        Near(new(3, 2, 3), child.Transform.Position);
        Near(new(2, 2, 2), child.Transform.LocalScale);
        Near(new(0, 90, 0), child.Transform.WorldAngles);
        Assert.Throws<ArgumentException>(() => child.Transform.Position = new(float.NaN, 0, 0));
    }

    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(30, 300, 10)]
    [InlineData(350, 106.4f, 359)]
    public void Angles_come_back_as_they_were_set(float x, float y, float z) => Near(new(x, y, z), Angles.Of(Angles.Turn(x, y, z)), 0.01f);

    [Fact]
    public void A_layout_rectangle_stretches_with_its_parent()
    {
        var root = new SceneObject("root", layout: true).Layout;
        root.SizeDelta = new(1000, 2000);
        var panel = new SceneObject("panel", root, layout: true).Layout;
        Assert.Equal(new(100, 100), panel.Size);
        panel.Fill(10);
        var corner = new SceneObject("corner", panel, layout: true).Layout;
        corner.AnchorMin = corner.AnchorMax = corner.Pivot = new(1, 1);
        corner.SizeDelta = new(100, 50);
        corner.AnchoredPosition = new(-20, -30);
        Assert.Equal(new(980, 1980), panel.Size);
        Near(new(490 - 20, 990 - 30, 0), corner.Position);
        root.SizeDelta = new(1000, 2400);
        Near(new(490 - 20, 1190 - 30, 0), corner.Position);
        corner.LocalPosition = new(0, 0, 5);
        Assert.Equal(new(-490, -1190), corner.AnchoredPosition);
        corner.Resize(height: 80);
        Assert.Equal(new(100, 80), corner.Size);
        corner.OffsetMin = new(-790, -1390);
        Assert.Equal(new(300, 200), corner.Size);
    }

    [Fact]
    public void A_picture_is_refused_where_it_has_no_rectangle()
    {
        var error = Assert.Throws<InvalidOperationException>(() => new SceneObject("ball").Add<Engine.UI.Image>());
        Assert.Contains("ball", error.Message);
    }

    [Fact]
    public void A_clone_points_into_itself_and_starts_afresh()
    {
        var original = new SceneObject("row");
        var friend = new SceneObject("friend", original.Transform);
        var link = original.Add<Link>();
        (link.Friend, link.Friends, link.Number) = (friend, [friend, original], 7);
        link.Named.Add(("first", friend));
        link.Count();
        SceneObject copy = original.Clone();
        var twin = copy.Need<Link>();
        Assert.Equal("row(Clone)", copy.Name);
        Assert.Same(copy.Transform.Find("friend")!.Object, twin.Friend);
        Assert.Equal([twin.Friend!, copy], twin.Friends);
        Assert.Equal([("first", twin.Friend!)], twin.Named);
        Assert.Equal([("first", friend)], link.Named);
        Assert.Equal((7, 0), (twin.Number, twin.Counted));
    }

    private sealed class Link : Component
    {
        public SceneObject? Friend;
        public List<SceneObject> Friends = [];
        public List<(string, SceneObject)> Named = [];
        public int Number { get; set; }
        public int Counted { get; private set; }

        public void Count() => Counted++;
    }

    [Fact]
    public void Preferences_outlive_the_game_and_a_damaged_file_is_laid_aside()
    {
        string folder = Directory.CreateTempSubdirectory().FullName;
        var settings = new GameSettings { DataFolder = folder };
        using (var first = new GameHost(settings))
        {
            first.Preferences.Set("volume", 0.5f);
            first.Preferences.Set("name", "Ann");
        }
        using (var second = new GameHost(settings))
        {
            Assert.Equal((0.5f, "Ann", 3), (second.Preferences.GetFloat("volume"), second.Preferences.GetText("name"), second.Preferences.GetInt("none", 3)));
        }
        File.WriteAllText(Path.Combine(folder, "preferences.json"), "{\"volume\":");
        var log = new List<string>();
        using (var third = new GameHost(settings))
        {
            third.Logged += line => log.Add(line.Text);
            Assert.False(third.Preferences.Has("volume"));
        }
        Assert.Contains("preferences.json.damaged", Assert.Single(log));
        Assert.True(File.Exists(Path.Combine(folder, "preferences.json.damaged")));
        Directory.Delete(folder, true);
        game.Enter();
    }

    private static void Near(Vector3 wanted, Vector3 found, float distance = 1e-3f) =>
        Assert.True(Vector3.Distance(wanted, found) < distance, $"wanted {wanted}, found {found}");
}
