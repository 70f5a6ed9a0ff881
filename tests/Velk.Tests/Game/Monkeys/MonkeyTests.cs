namespace Velk.Tests.Game.Monkeys;

/// <summary>Whatever is done to the game: it logs no error, loses nothing, leaves nothing behind, and a way leads home.</summary>
public sealed class MonkeyTests(ITestOutputHelper output)
{
    private const int DeedsInRound = 100;

    /// <summary>How long each of them plays.</summary>
    private static readonly TimeSpan Time = TimeSpan.FromMinutes(30 * Math.Min(1, 2 * Soak.Length));

    /// <summary>With VELK_SOAK at 50 there are a hundred.</summary>
    public static IEnumerable<TheoryDataRow<int>> Seeds =>
        Enumerable.Range(1, (int)Math.Ceiling(2 * Soak.Length)).Select(static seed => new TheoryDataRow<int>(seed));

    [Theory]
    [MemberData(nameof(Seeds))]
    public void A_monkey_breaks_nothing(int seed)
    {
        using var monkey = new Monkey(seed);
        while (monkey.Played < Time && monkey.Complaints.Count == 0) monkey.Play(DeedsInRound);
        output.WriteLine($"{monkey.Played.TotalMinutes:F0} minutes, {monkey.Screens.Count} screens");
        Assert.True(monkey.Complaints.Count == 0, string.Join("\n\n", monkey.Complaints.Select(static one => $"{one.Key}\n{one.Value}")));
    }
}
