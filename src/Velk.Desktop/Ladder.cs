using Engine;
using NewVelk;

namespace Velk.Desktop;

/// <summary>
/// Lets each level of the computer play matches against the middle one, unseen, and prints how it fares, for developers who
/// change how well the levels play.
/// </summary>
internal static class Ladder
{
    public static void Play(int matches)
    {
        int[] levels = Levels();
        int middle = levels[levels.Length / 2];
        Console.WriteLine($"{matches} matches of each level against level {middle}");
        Console.WriteLine("level   won   goes on   fouls");
        ParallelQuery<int> inOrder = levels.AsParallel().AsOrdered().WithMergeOptions(ParallelMergeOptions.NotBuffered);
        foreach (string line in inOrder.Select(level => Describe(level, middle, matches))) Console.WriteLine(line);
    }

    private static int[] Levels()
    {
        using GameHost game = Open();
        return [.. ConfigMgr.Instance.dicAILevelInformation.Values.Select(static row => row.level)];
    }

    private static string Describe(int level, int other, int matches)
    {
        using GameHost game = Open();
        ComputerMatch[] played = [.. Enumerable.Range(0, matches).Select(_ => ComputerMatch.Play(game, level, other))];
        float shots = played.Sum(static match => match.ShotsOfA);
        return $"{level,5}{played.Count(static match => match.IsWonByA) / (float)matches,6:P0}"
            + $"{played.Sum(static match => match.RunsOfA) / shots,10:P0}{played.Sum(static match => match.FoulsOfA) / shots,8:P0}";
    }

    private static GameHost Open()
    {
        var game = new GameHost(FirstScene.Settings);
        ComputerMatch.Open(game);
        return game;
    }
}
