using GameFramework;

namespace Velk.Tests.Framework;

public sealed class PoolTests : GameTest
{
    [Fact]
    public void An_object_comes_back_cleared_and_the_oldest_first()
    {
        var first = ReferencePool.Acquire<Note>();
        var second = ReferencePool.Acquire<Note>();
        first.Text = "a";
        ReferencePool.Release(first);
        ReferencePool.Release(second);
        Assert.Same(first, ReferencePool.Acquire(typeof(Note)));
        Assert.Equal("", first.Text);
        Assert.Equal(new(typeof(Note), 1, 1, 3, 2, 2, 0), Assert.Single(ReferencePool.GetAllReferencePoolInfos()));
        ReferencePool.Add<Note>(2);
        ReferencePool.Remove<Note>(10);
        Assert.Equal(new(typeof(Note), 0, 1, 3, 2, 4, 3), ReferencePool.GetAllReferencePoolInfos()[0]);
        ReferencePool.ClearAll();
        Assert.Equal(0, ReferencePool.Count);
    }

    [Fact]
    public void A_strict_pool_finds_mistakes()
    {
        ReferencePool.EnableStrictCheck = true;
        var note = ReferencePool.Acquire<Note>();
        ReferencePool.Release(note);
        Assert.Equal("The reference has been released.", Error(() => ReferencePool.Release(note)));
        Assert.Equal("Reference is invalid.", Error(() => ReferencePool.Release(null!)));
        Assert.Equal("Reference type is invalid.", Error(() => ReferencePool.Acquire(null!)));
        Assert.Equal("Reference type is not a non-abstract class type.", Error(() => ReferencePool.Acquire(typeof(IReference))));
        Assert.Equal("Reference type 'System.String' is invalid.", Error(() => ReferencePool.Add(typeof(string), 1)));

        static string Error(Action action) => Assert.Throws<GameFrameworkException>(action).Message;
    }

    [Fact]
    public void Threads_may_share_the_pool()
    {
        Parallel.For(0, 10_000, _ => ReferencePool.Release(ReferencePool.Acquire<Note>()));
        ReferencePoolInfo info = Assert.Single(ReferencePool.GetAllReferencePoolInfos());
        Assert.Equal((0, 10_000, 10_000, info.AddReferenceCount), (info.UsingReferenceCount, info.AcquireReferenceCount, info.ReleaseReferenceCount, info.UnusedReferenceCount));
    }

    [Fact]
    public void A_list_uses_its_nodes_again()
    {
        var list = new GameFrameworkLinkedList<string>();
        list.AddLast("b");
        list.AddBefore(list.First!, "a");
        list.AddAfter(list.Last!, "c");
        LinkedListNode<string> node = list.First!;
        list.RemoveFirst();
        Assert.True(list.Remove("c"));
        Assert.False(list.Remove("c"));
        Assert.Equal(["b"], list);
        Assert.Equal(2, list.CachedNodeCount);
        Assert.Same(node, list.AddFirst("d"));
        list.Clear();
        Assert.Equal((0, 3), (list.Count, list.CachedNodeCount));
        Assert.Equal("First is invalid.", Assert.Throws<GameFrameworkException>(list.RemoveFirst).Message);
        Assert.Equal("Last is invalid.", Assert.Throws<GameFrameworkException>(list.RemoveLast).Message);
    }

    private sealed class Note : IReference
    {
        public string Text = "";

        public void Clear() => Text = "";
    }
}
