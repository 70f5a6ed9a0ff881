using System.Numerics;
using Engine.Rendering;
using Engine.UI;

namespace Engine.Tests.UI;

public sealed class WidgetTests : IDisposable
{
    private readonly Stage stage = new();
    private readonly List<string> told = [];

    public void Dispose() => stage.Dispose();

    [Fact]
    public void A_button_shows_its_state_and_obeys_its_groups()
    {
        Image image = stage.PutImage("button");
        image.Sprite = new(new(1, 1)) { Name = "normal" };
        var button = image.Add<Button>();
        button.Clicked.Add(() => told.Add("click"));
        button.HighlightedColor = new(1, 1, 0);
        button.PressedSprite = new(new(1, 1)) { Name = "pressed" };
        var group = stage.Canvas.Add<CanvasGroup>();
        Assert.Equal("Normal normal FFFFFFFF", Look());
        stage.Hand.MoveTo(new(500, 1000));
        Assert.Equal("Highlighted normal FFFF00FF", Look());
        stage.Hand.Press(new(500, 1000));
        Assert.Equal("Pressed pressed FFFFFFFF", Look());
        stage.Hand.Release();
        Assert.Equal(["click"], told);

        group.Interactable = false;
        Assert.Equal("Disabled normal FFFFFF73", Look());
        stage.Hand.Click("button");
        group.Interactable = true;
        button.Interactable = false;
        stage.Hand.Click("button");
        Assert.Equal(["click"], told);
        button.Interactable = true;
        Assert.Equal("Highlighted normal FFFF00FF", Look());

        string Look() => $"{button.State} {image.ActiveSprite!.Name} {image.Tint}";
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Toggles_of_a_group_switch_each_other_off(bool allowsAllOff)
    {
        var group = stage.Canvas.Add<ToggleGroup>();
        group.AllowsAllOff = allowsAllOff;
        Toggle a = Put("a", -200), b = Put("b", 200);
        a.IsOn = true;
        stage.Hand.Click("b");
        Assert.Equal(["a True", "a False", "b True"], told);
        Assert.Equal((b, false, true), (group.Chosen, a.Mark!.Enabled, b.Mark!.Enabled));
        stage.Hand.Click("b");
        Assert.Equal(!allowsAllOff, b.IsOn);
        a.IsOn = true;
        b.Object.Active = false;
        b.IsOn = true; // outside the group while it is away
        Assert.True(a.IsOn);
        b.Object.Active = true;
        Assert.Equal(b, group.Chosen);
        Assert.False(a.IsOn);

        Toggle Put(string name, float x)
        {
            Image image = stage.PutImage(name, x);
            var toggle = image.Add<Toggle>();
            toggle.Mark = Stage.Put(image.Layout, "mark", 0, 0, 10, 10).Object.Add<Image>();
            toggle.Group = group;
            toggle.Changed.Add(isOn => told.Add($"{name} {isOn}"));
            return toggle;
        }
    }

    [Theory]
    [InlineData(SliderDirection.LeftToRight, 0.75f, 0, 7.5f)]
    [InlineData(SliderDirection.RightToLeft, 0.75f, 0, 2.5f)]
    [InlineData(SliderDirection.BottomToTop, 0, 0.25f, 2.5f)]
    [InlineData(SliderDirection.TopToBottom, 0, 0.25f, 7.5f)]
    public void A_slider_goes_where_the_pointer_is(SliderDirection direction, float x, float y, float value)
    {
        Slider slider = PutSlider(direction);
        stage.Hand.Click(new Vector2(400 + 200 * x, 900 + 200 * y));
        Assert.Equal(value, slider.Value, 0.01f);
        Vector2 expected = new(x == 0 ? 0.5f : x, y == 0 ? 0.5f : y);
        Assert.True(Vector2.Distance(expected, slider.Handle!.AnchorMin) < 0.001f, $"{slider.Handle.AnchorMin}");
    }

    [Fact]
    public void A_slider_is_dragged_by_the_point_where_it_was_grabbed()
    {
        Slider slider = PutSlider(SliderDirection.LeftToRight);
        slider.Changed.Add(value => told.Add($"{value:0.#}"));
        slider.Value = 5;
        slider.Value = 5;
        stage.Hand.Press(new(510, 1000));
        Assert.Equal(["5"], told);
        stage.Hand.MoveTo(new(514, 1000));
        Assert.Equal(5.2f, slider.Value, 0.01f);
        slider.HasWholeNumbers = true;
        stage.Hand.MoveTo(new(2000, 1000));
        stage.Hand.Release();
        Assert.Equal(["5", "5.2", "5", "10"], told);
        slider.Max = 3;
        Assert.Equal(3, slider.Value);
    }

    [Fact]
    public void Content_glides_on_and_springs_back_from_beyond_its_ends()
    {
        (ScrollArea list, LayoutRect content) = PutList(2000);
        list.Changed.Add(position => told.Add($"{position.Y:0.00}"));
        Assert.Equal(0, list.Position.Y);
        stage.Hand.Wait(0.1f);
        Assert.Empty(told);

        stage.Hand.Drag(new Vector2(500, 1200), new(0, -300), frames: 5);
        float atRelease = content.AnchoredPosition.Y;
        stage.Hand.Wait(0.2f);
        Assert.True(content.AnchoredPosition.Y < atRelease - 50);
        stage.Hand.Wait(5);
        Assert.Equal(default, list.Velocity);
        Assert.Equal(told[^1], $"{list.Position.Y:0.00}");

        list.Position = default;
        stage.Hand.Press(new(500, 800));
        for (int y = 800; y < 1900; y += 20) stage.Hand.MoveTo(new(500, y));
        Assert.True(content.AnchoredPosition.Y > 50); // pulled beyond its lower end
        Assert.True(content.AnchoredPosition.Y < 400);
        stage.Hand.Release();
        stage.Hand.Wait(1);
        Assert.Equal(0, content.AnchoredPosition.Y, 0.01f);

        stage.Hand.MoveTo(new(500, 1000));
        list.Position = new(0, 1);
        Assert.Equal(-1400, content.AnchoredPosition.Y, 0.01f);
        stage.Hand.Turn(1);
        Assert.Equal(-1400, content.AnchoredPosition.Y, 0.01f);
        stage.Hand.Turn(-1);
        Assert.Equal(-1400 + list.WheelStep, content.AnchoredPosition.Y, 0.01f);
    }

    [Theory]
    [InlineData(1, 300)]
    [InlineData(0, -300)]
    public void Content_smaller_than_its_view_rests_at_the_side_of_its_pivot(float pivot, float rest)
    {
        (ScrollArea list, LayoutRect content) = PutList(200);
        content.Pivot = new(0.5f, pivot);
        content.AnchorMin = content.AnchorMax = new(0.5f, 0.5f);
        stage.Hand.Wait(1);
        Assert.Equal(rest, content.AnchoredPosition.Y, 0.01f);
        list.Limit = ScrollLimit.Clamped;
        stage.Hand.Drag(new Vector2(500, 1000), new(0, 100));
        Assert.Equal(rest, content.AnchoredPosition.Y, 0.01f);
    }

    [Fact]
    public void A_dropdown_opens_a_list_chooses_from_it_and_closes()
    {
        Image image = stage.PutImage("choice", 0, 0, 200, 50);
        stage.PutImage("other", 0, 600).Add<Button>().Clicked.Add(() => told.Add("other"));
        var dropdown = image.Add<Dropdown>();
        dropdown.Caption = Stage.Put(image.Layout, "caption", 0, 0, 200, 50).Object.Add<Label>();
        LayoutRect list = Stage.Put(image.Layout, "list", 0, -200, 200, 300);
        list.Object.Active = false;
        list.Object.Add<VerticalLayout>();
        LayoutRect row = Stage.Put(list, "row", 0, 0, 200, 50);
        row.Object.Add<Image>();
        row.Object.Add<Toggle>();
        Stage.Put(row, "text", 0, 0, 200, 50).Object.Add<Label>();
        dropdown.Template = list.Object;
        dropdown.Options = ["red", "green", "blue"];
        dropdown.Changed.Add(number => told.Add($"{number}"));

        stage.Hand.Click("choice");
        stage.Hand.Click("blue");
        Assert.Equal(["2"], told);
        Assert.Equal("blue", dropdown.Caption.Text);
        Assert.False(dropdown.IsOpen);

        stage.Hand.Click("choice");
        Assert.True(dropdown.IsOpen);
        stage.Hand.Click("other"); // only closes the list
        Assert.False(dropdown.IsOpen);
        Assert.Equal(["2"], told);
        dropdown.Options = ["one"];
        Assert.Equal(["2", "0"], told);
    }

    private Slider PutSlider(SliderDirection direction)
    {
        Image track = stage.PutImage("slider", 0, 0, 200, 200);
        var slider = track.Add<Slider>();
        (slider.Max, slider.Direction) = (10, direction);
        slider.Handle = Stage.Put(track.Layout, "handle", 0, 0, 40, 40);
        slider.Handle.Object.Add<Image>();
        return slider;
    }

    /// <summary>A view of 600 x 600 onto content that hangs at its lower end.</summary>
    private (ScrollArea, LayoutRect) PutList(float height)
    {
        Image view = stage.PutImage("view", 0, 0, 600, 600);
        LayoutRect content = Stage.Put(view.Layout, "content", 0, 0, 600, height);
        content.AnchorMin = content.AnchorMax = content.Pivot = new(0.5f, 0);
        var list = view.Add<ScrollArea>();
        list.Content = content;
        return (list, content);
    }
}
