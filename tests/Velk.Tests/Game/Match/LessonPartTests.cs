using System.Numerics;
using Engine.UI;
using GameFramework;
using NewVelk.UI.MainMenu;
using Velk.Tests.Framework.UI;

namespace Velk.Tests.Game.Match;

public sealed class LessonPartTests : ScreenTest
{
    public sealed class CoveredUI : BaseUI;

    [Fact]
    public void Only_what_lies_in_the_hole_can_be_touched_wherever_the_hole_is()
    {
        CoveredUI screen = Show("""
            <rect stretch="all">
              <button name="Left" size="100" at="-200 0"/>
              <button name="Right" size="100" at="200 0"/>
              <guideRaycastMask stretch="all" rect="Hole"><rect outlet="Hole" size="150" at="-200 0"/></guideRaycastMask>
            </rect>
            """);
        List<string> clicks = Clicks(screen, "Left", "Right");
        Hand.Click(PlaceOf(screen, "Left"));
        Hand.Click(PlaceOf(screen, "Right"));
        Assert.Equal(["Left"], clicks);
        screen.Get<LayoutRect>("Hole").AnchoredPosition = new(200, 0);
        Hand.Click(PlaceOf(screen, "Left"));
        Hand.Click(PlaceOf(screen, "Right"));
        Assert.Equal(["Left", "Right"], clicks);
    }

    [Fact]
    public void A_cover_hands_touches_on_to_its_topmost_target_only()
    {
        CoveredUI screen = Show("""
            <rect stretch="all">
              <button name="Low" size="100"/>
              <button name="High" size="100"/>
              <button name="Stranger" size="100"/>
              <emptyImage name="Cover" stretch="all"><GuideClickMask/></emptyImage>
            </rect>
            """);
        List<string> clicks = Clicks(screen, "Low", "High", "Stranger");
        var cover = screen.transform.Find("Cover")!.Object.Need<GuideClickMask>();
        Hand.Click("Cover");
        Assert.Empty(clicks);
        foreach (string target in (string[])["Low", "High", "High"]) cover.AddTarget(screen.transform.Find(target)!.Object);
        Hand.Click("Cover");
        Assert.Equal(["High"], clicks);
        cover.ClearTarget();
        Hand.Click("Cover");
        Assert.Equal(["High"], clicks);
    }

    [Fact]
    public void The_slider_can_be_pulled_for_show()
    {
        CoveredUI screen = Show("""
            <rect stretch="all"><slider name="PowerSlider" max="10"/><rect name="Hand"><PowerGuide/></rect></rect>
            """);
        var slider = screen.transform.Find("PowerSlider")!.Object.Need<Slider>();
        var hand = screen.transform.Find("Hand")!.Object.Need<PowerGuide>();
        hand.DragSlider();
        Play(100);
        Assert.Equal(0.25f * Game.Clock.Scale, slider.Value, 0.02f);
        hand.DragEnd();
        Play(20);
        Assert.Equal(0, slider.Value);
    }

    private static List<string> Clicks(CoveredUI screen, params string[] buttons)
    {
        var clicks = new List<string>();
        foreach (string name in buttons) screen.transform.Find(name)!.Object.Need<Button>().Clicked.Add(() => clicks.Add(name));
        return clicks;
    }

    private Vector2 PlaceOf(CoveredUI screen, string widget) => Hand.PlaceOf(screen.transform.Find(widget)!.Object);

    private CoveredUI Show(string template)
    {
        Content.AddTemplate("UI/Match/CoveredUI", template);
        Begin();
        return Open<CoveredUI>();
    }
}
