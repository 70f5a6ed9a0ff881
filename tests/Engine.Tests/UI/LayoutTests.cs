using System.Numerics;
using Engine.Text;
using Engine.UI;

namespace Engine.Tests.UI;

public sealed class LayoutTests : IDisposable
{
    private readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    [Theory]
    [InlineData("", "20 100, 130 50, 190 10")]
    [InlineData("center", "70 100, 180 50, 240 10")]
    [InlineData("right", "120 100, 230 50, 290 10")]
    [InlineData("sizes", "20 100, 130 70, 210 10")] // the second one wants 70
    [InlineData("sizes spreads", "20 63.33, 93.33 133.33, 236.67 63.33")] // what nobody asked for is shared by all
    [InlineData("spreads", "20 100, 163.33 50, 256.67 10")]
    [InlineData("grows", "20 100, 130 150, 290 10")]
    [InlineData("hidden", "20 100, 130 10")]
    [InlineData("ignored", "20 100, 130 10")]
    public void A_row_places_its_children(string how, string expected)
    {
        LayoutRect row = stage.Put("row", 0, 0, 330, 100);
        var layout = row.Object.Add<HorizontalLayout>();
        (layout.Padding, layout.Spacing) = (new(20, 0, 30, 0), 10);
        layout.Horizontal = how == "center" ? HorizontalAlign.Center : how == "right" ? HorizontalAlign.Right : HorizontalAlign.Left;
        (layout.SizesWidth, layout.SpreadsWidth) = (how.Contains("sizes") || how == "grows", how.Contains("spreads"));
        LayoutRect[] children = [Stage.Put(row, "a", 7, 7, 100, 10), Stage.Put(row, "b", 7, 7, 50, 10), Stage.Put(row, "c", 7, 7, 10, 10)];
        var element = children[1].Object.Add<LayoutElement>();
        element.PreferredWidth = 70;
        if (how == "grows") element.FlexibleWidth = 1;
        if (how == "hidden") children[1].Object.Active = false;
        if (how == "ignored") element.IsIgnored = true;
        stage.Game.Step();
        IEnumerable<LayoutRect> placed = children.Where(child => child.Object.IsActive && (how != "ignored" || child != children[1]));
        Assert.Equal(expected, string.Join(", ", placed.Select(Describe)));

        static string Describe(LayoutRect child) =>
            FormattableString.Invariant($"{child.AnchoredPosition.X - child.Size.X / 2:0.##} {child.Size.X:0.##}");
    }

    [Fact]
    public void A_column_follows_what_its_children_become()
    {
        LayoutRect column = stage.Put("column", 0, 0, 300, 10);
        column.Pivot = new(0.5f, 1);
        var layout = column.Object.Add<VerticalLayout>();
        (layout.Spacing, layout.SizesWidth, layout.SpreadsWidth, layout.SizesHeight) = (10, true, true, true);
        column.Object.Add<ContentFitter>().FitsHeight = true;
        var text = Stage.Put(column, "text", 0, 0, 10, 10).Object.Add<Label>();
        (text.Size, text.Text) = (20, "some words in one line");
        LayoutRect drawer = Stage.Put(column, "drawer", 0, 0, 10, 30);
        LayoutRect last = Stage.Put(column, "last", 0, 0, 10, 40);
        last.Object.Add<LayoutElement>().MinHeight = 50;
        stage.Game.Step();
        float line = 20 * 1.34f;
        Assert.Equal((300, line + 10 + 30 + 10 + 50), (last.Size.X, column.Size.Y));

        text.Text = "many more words than there is room for in one line";
        drawer.SizeDelta = drawer.SizeDelta with { Y = 230 };
        stage.Game.Step();
        Assert.Equal(2 * line + 10 + 230 + 10 + 50, column.Size.Y, 0.01f);
        Assert.Equal(-column.Size.Y + 25, last.AnchoredPosition.Y, 0.01f);
        int version = stage.Game.LayoutVersion;
        stage.Game.Step();
        Assert.Equal(version, stage.Game.LayoutVersion);
    }

    [Theory]
    [InlineData(0, 320, "50 -50, 160 -50, 270 -50, 50 -160, 160 -160")]
    [InlineData(0, 319, "50 -50, 160 -50, 50 -160, 160 -160, 50 -270")]
    [InlineData(4, 100, "50 -50, 160 -50, 270 -50, 380 -50, 50 -160")]
    public void A_grid_fills_row_after_row(int columns, float width, string expected)
    {
        LayoutRect grid = stage.Put("grid", 0, 0, width, 100);
        var layout = grid.Object.Add<GridLayout>();
        (layout.Columns, layout.Spacing) = (columns, new(10));
        LayoutRect[] cells = [.. Enumerable.Range(0, 5).Select(i => Stage.Put(grid, "cell", 0, 0, 1, 1))];
        stage.Game.Step();
        Assert.Equal(expected, string.Join(", ", cells.Select(cell => $"{cell.AnchoredPosition.X} {cell.AnchoredPosition.Y}")));
    }

    [Fact]
    public void A_behaviour_hears_of_another_size_and_only_of_that()
    {
        LayoutRect panel = stage.Put("panel", 0, 0, 10, 10);
        (panel.AnchorMin, panel.AnchorMax) = (Vector2.Zero, Vector2.One);
        var follower = panel.Object.Add<Follower>();
        stage.Game.Step();
        stage.Game.Step();
        Assert.Equal(1, follower.Resizes);
        panel.AnchoredPosition = new(5, 5);
        stage.Game.Step();
        Assert.Equal(1, follower.Resizes);
        stage.Game.Screen.Size = new(1000, 2200);
        stage.Game.Step();
        Assert.Equal(2, follower.Resizes);
        var fitter = panel.Object.Add<AspectFitter>();
        (fitter.Mode, fitter.Ratio) = (AspectMode.WidthControlsHeight, 2);
        stage.Game.Step();
        Assert.Equal((3, 505), (follower.Resizes, panel.Size.Y));
    }

    private sealed class Follower : Behaviour, IResized
    {
        public int Resizes { get; private set; }

        public void OnResized() => Resizes++;
    }
}
