using NewVelk;

namespace Velk.Tests.DevTools;

public sealed class DebuggerPartTests : GameTest
{
    [Fact]
    public void Frames_are_counted_in_real_time()
    {
        var counter = new FpsCounter(0.5f);
        counter.Update(0.25f);
        Assert.Equal(4, counter.CurrentFps);
        for (int i = 0; i < 4; i++) counter.Update(0.125f);
        Assert.Equal(8, counter.CurrentFps);
        counter.UpdateInterval = 0;
        Assert.EndsWith("FpsCounter:Update interval is invalid.", Log[^1]);
        Assert.Equal((0.5f, 8), (counter.UpdateInterval, counter.CurrentFps));
    }

    [Theory]
    [InlineData(-5, "-5 Bytes")]
    [InlineData(1023, "1023 Bytes")]
    [InlineData(1024, "1.00 KB")]
    [InlineData(1048575, "1024.00 KB")]
    [InlineData(1L << 20, "1.00 MB")]
    [InlineData(3L << 59, "1.50 EB")]
    public void Sizes_are_told_in_the_largest_unit_that_fits(long bytes, string text) =>
        Assert.Equal(text, ScrollableDebuggerWindowBase.FormatByteSize(bytes));
}
