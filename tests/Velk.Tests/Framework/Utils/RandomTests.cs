using GameFramework;

namespace Velk.Tests.Framework;

public sealed class RandomTests : GameTest
{
    public RandomTests() => RandomHelper.Seed(1);

    [Fact]
    public void Every_number_of_a_range_comes_and_no_other()
    {
        Assert.Equal([-1, 0, 1, 2], Draw(() => RandomHelper.Random(-1, 2)));
        Assert.Equal([5], Draw(() => RandomHelper.Random(5, 5)));
        Assert.Equal([3], Draw(() => RandomHelper.Random([3])));
        Assert.Equal([3, 4], Draw(() => RandomHelper.Random([3, 4, 9])));
        Assert.Equal([0, 1], Draw(() => Utils.Random(0, 2)));
        Assert.Equal([2], Draw(() => Utils.RandomId(0, 4, [0, 1, 3])));
        Assert.Equal([false], Draw(() => RandomHelper.RandomPercent(0)));
        Assert.Equal([true], Draw(() => RandomHelper.RandomPercent(100)));
        Assert.Equal([DayOfWeek.Sunday, DayOfWeek.Monday], Draw(RandomHelper.RandomEnum<DayOfWeek>).Take(2));
        Assert.InRange(RandomHelper.Random(int.MinValue, int.MaxValue), int.MinValue, int.MaxValue);

        static T[] Draw<T>(Func<T> draw) => [.. Enumerable.Range(0, 200).Select(_ => draw()).Distinct().Order()];
    }

    [Fact]
    public void Sets_hold_nothing_twice()
    {
        Assert.Equal([0, 1, 2], RandomHelper.Randoms(3, 0, 3)!.Order());
        Assert.Null(RandomHelper.Randoms(4, 0, 3));
        List<int> items = [1, 2, 3, 4];
        Assert.Equal(items, RandomHelper.RandomGetNum(items, 9, true).Order());
        Assert.Equal(2, RandomHelper.RandomGetNum(items, 2, true).Distinct().Count());
        RandomHelper.Shuffle(items);
        Assert.Equal([1, 2, 3, 4], items.Order());
        List<int> two = [1, 2];
        RandomHelper.Shuffle(two);
        Assert.Equal([1, 2], two);
    }

    [Fact]
    public void Weight_makes_a_draw_likely()
    {
        List<RandomObject> items = [new() { Weight = 1 }, new() { Weight = 0 }, new() { Weight = 9 }];
        int[] drawn = [.. items.Select(item => Enumerable.Range(0, 10_000).Count(_ => RandomHelper.GetRandomWeight(items) == item))];
        Assert.InRange(drawn[0], 900, 1100);
        Assert.Equal(0, drawn[1]);
        Assert.InRange(drawn[2], 8800, 9200);

        Assert.Same(items, RandomHelper.GetRandomWeight(items, 3));
        Assert.Equal(2, RandomHelper.GetRandomWeight(items, 2)!.Distinct().Count());
        Assert.Null(RandomHelper.GetRandomWeight(items, 4));
        List<RandomObject> light = [new(), new()];
        Assert.Same(light[0], RandomHelper.GetRandomWeight(light));
    }
}
