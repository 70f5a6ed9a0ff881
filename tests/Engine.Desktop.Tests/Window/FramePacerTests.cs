namespace Engine.Desktop.Tests.Window;

public sealed class FramePacerTests
{
    [Fact]
    public void Uneven_measurements_become_even_steps_and_no_time_is_lost()
    {
        var pacer = new FramePacer { Period = 1 / 60.0 };
        double[] measured = [0.0160, 0.0175, 0.0168, 0.0159, 0.0171, 0.0334, 0.0166];

        float[] given = [.. measured.Select(pacer.Next)];

        Assert.Equal([1, 1, 1, 1, 1, 2, 1], given.Select(seconds => MathF.Round(seconds * 60, 3)));
        Assert.Equal(measured.Sum(), given.Sum(), 0.005);
    }

    [Theory]
    [InlineData(60, 60, 1)]
    [InlineData(144, 60, 2)]
    [InlineData(100, 60, 1)]
    [InlineData(59.94, 30, 2)]
    [InlineData(60, 120, 1)]
    [InlineData(60, 30, 2)]
    public void The_games_rate_is_met_in_whole_periods_of_the_display(double display, int game, int periods) =>
        Assert.Equal(periods, new FramePacer { Period = 1 / display }.Periods(game));
}
