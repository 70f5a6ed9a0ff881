using System.Numerics;
using Engine.UI;
using GameFramework;
using GMModule;

namespace Velk.Tests.Framework.UI.Widgets;

public sealed class ButtonTests : WidgetTest
{
    private static readonly Vector2 Away = new(5, 5);

    [Fact]
    public void A_button_shrinks_while_it_is_pressed()
    {
        ButtonScale scale = Put<ButtonScale>(one => one.Transform.LocalScale = new(2, 2, 1), new Image(), new Button());
        Press(scale);
        Assert.Equal(new(1.6f, 1.6f, 0.8f), scale.Transform.LocalScale);
        Hand.Release();
        Play(12);
        Assert.Equal(new(2, 2, 1), scale.Transform.LocalScale);

        scale.Need<Button>().Interactable = false;
        Press(scale);
        Assert.Equal(new(2, 2, 1), scale.Transform.LocalScale);
        Assert.Equal(new(0.9f), new NewVelk.ButtonScale().pressed);
    }

    [Fact]
    public void A_button_that_vanishes_under_the_finger_comes_back_whole()
    {
        ButtonScale scale = Put<ButtonScale>(null, new Image(), new Button());
        Press(scale);
        scale.Object.Active = false;
        Hand.Release();
        scale.Object.Active = true;
        Play(12);
        Assert.Equal(Vector3.One, scale.Transform.LocalScale);
    }

    [Fact]
    public void A_button_grows_under_the_pointer_until_it_is_pressed()
    {
        ButtonScale scale = Put<ButtonScale>(one => (one.showHover, one.hover) = (true, new(1.5f)), new Image(), new Button());
        Hand.MoveTo(Hand.PlaceOf(scale.Object));
        Play(22);
        Assert.Equal(new(1.5f), scale.Transform.LocalScale);
        Press(scale);
        Hand.MoveTo(Away);
        Play(22);
        Assert.Equal(new(0.8f), scale.Transform.LocalScale);
    }

    [Fact]
    public void A_button_that_repeats_pulses_as_long_as_it_is_held()
    {
        ButtonScale scale = Put<ButtonScale>(one => one.IsRepeating = true, new Image(), new Button());
        Press(scale);
        Assert.Equal(Vector3.One, scale.Transform.LocalScale);
        int pulses = 0;
        for (int i = 0; i < 24; i++)
        {
            float before = scale.Transform.LocalScale.X;
            scale.OnHold();
            Play(1);
            if (before > 0.8f && scale.Transform.LocalScale.X == 0.8f) pulses++;
        }
        Assert.Equal(2, pulses);
    }

    [Fact]
    public void A_mirrored_button_stays_so()
    {
        ButtonAnimation animation = Put<ButtonAnimation>(one => (one.Flip, one.StartScale) = (true, 2), new Image(), new Button());
        Press(animation);
        Assert.Equal((-1.9f, 1.9f), (MathF.Round(animation.Transform.LocalScale.X, 3), animation.Transform.LocalScale.Y));
        animation.Need<Button>().Interactable = false; // it comes up all the same
        Hand.Release();
        Play(12);
        Assert.Equal(new(-2, 2, 2), animation.Transform.LocalScale);
    }

    private void Press(Component widget)
    {
        Hand.Press(Hand.PlaceOf(widget.Object));
        Play(12);
    }
}
