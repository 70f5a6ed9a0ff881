using NewVelk;

namespace Velk.Tests.DevTools;

public sealed class LogStoreTests : GameTest
{
    private static readonly LogSample Now = new(1, "MineGameMain", 20, 60);

    private static readonly LogLine[] Lines =
    [
        new(LogKind.Info, "hit", ""), new(LogKind.Info, "Pot", ""), new(LogKind.Info, "hit", ""), new(LogKind.Warning, "slow", ""),
        new(LogKind.Error, "late", "at A"), new(LogKind.Exception, "gone", "at B"), new(LogKind.Assert, "gone", "at B"), new(LogKind.Info, "hit", ""),
    ];

    [Theory]
    [InlineData(false, null, "", "4 1 3: hit Pot hit slow late gone gone hit")]
    [InlineData(true, null, "", "2 1 2: hit3 Pot slow late gone2")]
    [InlineData(true, LogGroup.Error, "", "2 1 2: hit3 Pot slow")]
    [InlineData(false, LogGroup.Info, "", "4 1 3: slow late gone gone")]
    [InlineData(false, null, "O", "4 1 3: Pot slow gone gone")]
    public void Lines_are_counted_and_shown_as_asked(bool collapses, LogGroup? hidden, string filter, string shown)
    {
        LogStore before = new() { Filter = filter }, after = new() { Filter = filter };
        Ask(before);
        foreach (LogLine line in Lines)
        {
            before.Add(line, Now);
            after.Add(line, Now);
        }
        Ask(after);
        Assert.Equal((shown, shown), (Tell(before), Tell(after)));
        Assert.Equal((8, 3), (after.All.Count, after.ErrorCount));

        void Ask(LogStore store)
        {
            store.Collapses = collapses;
            if (hidden is { } group) store.Show(group, false);
        }

        string Tell(LogStore store) =>
            $"{string.Join(' ', Enum.GetValues<LogGroup>().Select(store.Count))}: " +
            string.Join(' ', store.Visible.Select(one => one.Line.Text + (collapses && one.Count > 1 ? one.Count : "")));
    }

    [Fact]
    public void A_line_is_found_by_the_one_that_stands_for_it()
    {
        var store = new LogStore();
        foreach (LogLine line in Lines) store.Add(line, Now);
        LogRecord last = store.All[^1];
        Assert.Equal(7, store.PlaceOf(last));
        store.Collapses = true;
        Assert.Equal(0, store.PlaceOf(last));
        store.Show(LogGroup.Info, false);
        Assert.Null(store.PlaceOf(last));
    }

    [Fact]
    public void Too_many_lines_make_room_for_new_ones()
    {
        var store = new LogStore { MaxSize = 0.01f };
        for (int i = 0; i < 200; i++) store.Add(new(LogKind.Error, $"line {i}", ""), Now);
        Assert.InRange(store.All.Count, 1, 199);
        Assert.Equal(store.All.Count, store.ErrorCount);
        Assert.Contains("Memory Usage Reach0.01 mb So It is Cleared", Log);
    }

    [Fact]
    public void What_nobody_took_in_time_is_counted_and_gone()
    {
        var inbox = new LogInbox();
        Parallel.For(0, 4, _ =>
        {
            for (int i = 0; i < 25_000; i++) inbox.Put(new(LogKind.Error, "flood", ""));
        });
        Assert.Equal((1000, 99_000), (inbox.Take(out int lost).Count, lost));
        Assert.Equal((0, 0), (inbox.Take(out lost).Count, lost));
    }
}
