using System.Numerics;
using Engine.Text;
using Engine.UI;

namespace Engine.Tests.UI;

public sealed class InputFieldTests : IDisposable
{
    private readonly Stage stage = new();
    private readonly InputField field;
    private readonly List<string> told = [];

    public InputFieldTests()
    {
        Image ground = stage.PutImage("field", 0, 0, 400, 60);
        field = ground.Add<InputField>();
        field.Label = Stage.Put(ground.Layout, "text", 0, 0, 400, 60).Object.Add<Label>();
        (field.Label.Size, field.Label.Horizontal) = (20, HorizontalAlign.Left); // each letter is 10 wide
        field.Changed.Add(told.Add);
        field.Ended.Add(text => told.Add($"end {text}"));
    }

    public void Dispose() => stage.Dispose();

    [Fact]
    public void Typed_text_goes_to_the_caret()
    {
        stage.Hand.Type("nobody listens");
        Assert.Equal("", field.Text);
        stage.Hand.Click("field");
        stage.Hand.Type("ac");
        stage.Hand.Strike(Key.Left);
        stage.Hand.Type("b");
        stage.Hand.Strike(Key.Home);
        stage.Hand.Strike(Key.Delete);
        stage.Hand.Strike(Key.End);
        stage.Hand.Type("👍🏽");
        stage.Hand.Strike(Key.Backspace);
        Assert.Equal(["ac", "abc", "bc", "bc👍🏽", "bc"], told);
        stage.Hand.Strike(Key.Enter);
        Assert.Equal("end bc", told[^1]);
        Assert.False(field.IsWriting);
    }

    [Fact]
    public void The_window_knows_where_the_player_writes()
    {
        stage.Hand.Click("field");
        Assert.Equal(new Rect(300, 970, 400, 60), stage.Game.Input.WritingAt);
        stage.Hand.Strike(Key.Enter);
        Assert.Null(stage.Game.Input.WritingAt);
    }

    [Fact]
    public void A_selection_is_made_by_mouse_or_keys_and_goes_through_the_clipboard()
    {
        field.Text = "one two three";
        stage.Hand.Drag(new Vector2(300 + 41, 1000), new(30, 0), frames: 3);
        Assert.Equal((4, 3), field.Selection);
        stage.Hand.Strike(Key.X, Key.Control);
        Assert.Equal("one  three", field.Text);
        stage.Hand.Strike(Key.End);
        stage.Hand.Strike(Key.V, Key.Control);
        Assert.Equal("one  threetwo", field.Text);
        stage.Hand.Strike(Key.Left, Key.Shift);
        stage.Hand.Strike(Key.Left, Key.Shift);
        stage.Hand.Type("!");
        Assert.Equal("one  threet!", field.Text);
        stage.Hand.Strike(Key.A, Key.Control);
        stage.Hand.Strike(Key.Backspace);
        stage.Hand.Strike(Key.Escape);
        Assert.Equal("one two three", field.Text);
    }

    [Fact]
    public void It_takes_no_more_than_it_should()
    {
        field.MaxLength = 5;
        stage.Hand.Click("field");
        stage.Game.Device.Clipboard.Text = "a\nbcdefg";
        stage.Hand.Strike(Key.V, Key.Control);
        Assert.Equal("a bcd", field.Text);
        field.Interactable = false;
        stage.Hand.Click(new Vector2(10, 10));
        stage.Hand.Click("field");
        stage.Hand.Strike(Key.Backspace);
        Assert.Equal("a bcd", field.Text);
    }

    [Fact]
    public void A_long_line_shifts_so_that_its_caret_can_be_seen()
    {
        stage.Hand.Click("field");
        stage.Hand.Type(new string('x', 100));
        LayoutRect label = field.Label!.Layout;
        Assert.Equal(400 - 1000, label.AnchoredPosition.X, 0.01f);
        stage.Hand.Strike(Key.Home);
        Assert.Equal(0, label.AnchoredPosition.X, 0.01f);
    }

    [Fact]
    public void Lines_are_walked_up_and_down()
    {
        field.HasLines = true;
        field.Label!.Layout.SizeDelta = new(400, 200);
        stage.Hand.Click("field");
        stage.Hand.Type("abcd");
        stage.Hand.Strike(Key.Enter);
        stage.Hand.Type("ef");
        stage.Hand.Strike(Key.Up);
        Assert.Equal(2, field.CaretIndex);
        stage.Hand.Strike(Key.End);
        Assert.Equal(4, field.CaretIndex);
        stage.Hand.Strike(Key.Down);
        Assert.Equal(7, field.CaretIndex);
        stage.Hand.Strike(Key.Home);
        Assert.Equal(5, field.CaretIndex);
    }
}
