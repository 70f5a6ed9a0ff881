using System.Numerics;
using Engine.Physics;
using Engine.Rendering;
using Engine.UI;

namespace Engine.Tests.UI;

public sealed class EventTests : IDisposable
{
    private readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void A_list_is_dragged_and_a_button_in_it_is_clicked_under_its_mask()
    {
        LayoutRect view = stage.PutImage("view", width: 600, height: 600).Layout;
        view.Object.Add<Mask>();
        var list = view.Object.Add<ScrollArea>();
        view.Object.Add(new DragEar { Heard = stage.Heard });
        LayoutRect content = Stage.Put(view, "content", 0, 0, 600, 2000);
        content.AnchorMin = content.AnchorMax = content.Pivot = new(0.5f, 0); // its lower end stands at the view's
        (list.Content, list.HasInertia) = (content, false);
        var clicked = new List<string>();
        for (int i = 0; i < 10; i++)
        {
            LayoutRect row = Stage.Put(content, "row" + i, 0, 100 + 200 * i - 1000, 500, 180);
            row.Object.Add<Image>();
            row.Object.Add<Button>().Clicked.Add(() => clicked.Add(row.Object.Name));
            row.Object.Add(new PressEar { Heard = stage.Heard });
        }

        stage.Hand.Click("row1");
        Assert.Equal(["row1 enter", "row1 down", "view potential drag", "row1 up", "row1 click"], stage.TakeHeard());
        Assert.Equal(["row1"], clicked);

        stage.Hand.Drag("row1", new(0, -240), frames: 3);
        Assert.Equal(
        [
            "row1 down", "view potential drag", "view begin drag", "row1 up", "view drag", "view drag", "view drag", "view drop", "view end drag",
        ], stage.TakeHeard());
        Assert.Equal(["row1"], clicked);
        Assert.Equal(-230, content.AnchoredPosition.Y, 0.5f);

        stage.Hand.Click("row4"); // lies outside the view now, where the mask hides it
        Assert.DoesNotContain("row4 click", stage.TakeHeard());
        stage.Hand.Click("row3");
        Assert.Equal(["row1", "row3"], clicked);
        Assert.Empty(stage.Log);
    }
}
