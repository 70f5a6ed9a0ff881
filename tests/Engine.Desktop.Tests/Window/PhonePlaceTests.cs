using System.Numerics;

namespace Engine.Desktop.Tests.Window;

public sealed class PhonePlaceTests
{
    [Theory]
    [InlineData(540, 960, 0, 0, 540, 960, 1920)] // a phone
    [InlineData(1920, 1080, 656, 0, 608, 1080, 1920)] // a wide window: in the middle
    [InlineData(540, 1100, 0, 0, 540, 1100, 2200)] // a taller phone
    [InlineData(540, 1300, 0, 50, 540, 1200, 2400)] // taller than any phone: room above and below
    [InlineData(1, 1, 0, 0, 1, 1, 1920)]
    public void The_phone_stands_in_the_middle_and_is_as_tall_as_the_window_allows(int width, int height, int x, int y, int phoneWidth, int phoneHeight, float screenHeight)
    {
        PhonePlace place = PhonePlace.In(width, height);

        Assert.Equal(new(x, y, phoneWidth, phoneHeight), place.Pixels);
        Assert.Equal(1080, place.ScreenSize.X);
        Assert.Equal(screenHeight, place.ScreenSize.Y, 3f);
    }

    [Fact]
    public void Points_of_the_window_are_points_of_the_screen_counted_from_below()
    {
        PhonePlace place = PhonePlace.In(2000, 960);

        Assert.Equal(new Vector2(0, 1920), place.ToScreen(730, 0, 960));
        Assert.Equal(new Vector2(1080, 0), place.ToScreen(1270, 960, 960));
    }
}
