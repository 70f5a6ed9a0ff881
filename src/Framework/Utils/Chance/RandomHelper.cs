using System.Security.Cryptography;

namespace GameFramework;

/// <summary>The game's chance: every draw comes from one generator, which no two games share.</summary>
public static class RandomHelper
{
    private static readonly PerGame<Random> generator = new(static () => new(BitConverter.ToInt32(RandomNumberGenerator.GetBytes(4))));

    internal static Random Generator => generator.Value;

    /// <summary>Makes all further draws follow from a number, so that a test plays the same game each time.</summary>
    internal static void Seed(int seed) => generator.Value = new(seed);

    /// <summary>A whole number from <paramref name="min"/> to <paramref name="max"/>, both included.</summary>
    public static int Random(int min, int max) => (int)Generator.NextInt64(min, max + 1L);

    /// <summary>A whole number between the first two, or the only one.</summary>
    public static int Random(int[] range) => range.Length > 1 ? Random(range[0], range[1]) : range[0];

    public static T Random<T>(IReadOnlyList<T> items) => items[Generator.Next(items.Count)];

    public static T RandomEnum<T>() where T : struct, Enum => Random(Enum.GetValues<T>());

    /// <summary>True in so many of a hundred cases.</summary>
    public static bool RandomPercent(int percent) => Generator.Next(100) < percent;

    /// <summary>Different numbers from <paramref name="min"/> up to, but not including, <paramref name="max"/>.</summary>
    /// <returns>Null when there are not so many.</returns>
    public static int[]? Randoms(int count, int min, int max)
    {
        if (max - min < count)
        {
            CLog.DefaultLog($"随机次数[{count}]大于区间值[{max - min}]");
            return null;
        }
        if (max < min)
        {
            CLog.DefaultLog($"随机区间值错误[{max}]小于[{min}]");
            return null;
        }
        List<int> pool = [.. Enumerable.Range(min, max - min)];
        var drawn = new int[count];
        for (int i = 0; i < count; i++)
        {
            int at = Generator.Next(pool.Count);
            drawn[i] = pool[at];
            pool.RemoveAt(at);
        }
        return drawn;
    }

    /// <summary>One of them, each as likely as its weight is great.</summary>
    public static T? GetRandomWeight<T>(List<T>? list) where T : RandomObject
    {
        if (list == null)
        {
            CLog.Error("权重随机集合不能为空");
            return null;
        }
        int left = Generator.Next(list.Sum(static item => item.Weight));
        foreach (T item in list)
            if ((left -= item.Weight) < 0) return item;
        return list[0];
    }

    /// <summary>Some of them, the weighty ones more likely and sooner.</summary>
    /// <returns>The list itself when all are wanted; null when there are not so many.</returns>
    public static List<T>? GetRandomWeight<T>(List<T>? list, int count) where T : RandomObject
    {
        if (list == null || count <= 0 || count > list.Count) return null;
        if (count == list.Count) return list;
        int most = list.Sum(static item => item.Weight + 1);
        return [.. list.OrderByDescending(item => item.Weight + Generator.Next(most) + 1).Take(count)];
    }

    /// <summary>Up to so many of them, none twice.</summary>
    /// <param name="copy">Whether the list stays as it is; otherwise its order is lost and items repeat in it.</param>
    public static List<T> RandomGetNum<T>(List<T> list, int num, bool copy)
    {
        if (copy) list = [.. list];
        var drawn = new List<T>();
        for (int last = list.Count - 1; last >= 0 && drawn.Count < num; last--)
        {
            int at = Generator.Next(last + 1);
            drawn.Add(list[at]);
            list[at] = list[last];
        }
        return drawn;
    }

    /// <summary>Mixes a list in place; one of two items stays as it is.</summary>
    public static void Shuffle<T>(List<T> list)
    {
        for (int i = list.Count - 1; i > 1; i--)
        {
            int at = Generator.Next(i);
            (list[i], list[at]) = (list[at], list[i]);
        }
    }
}
