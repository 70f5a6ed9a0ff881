using GameFramework;

namespace Velk.Tests.Framework;

public sealed class ObjectPoolTests : GameTest
{
    private readonly List<string> released = [];

    private static ObjectPoolManager Manager => GameFrameEntry.GetModule<ObjectPoolManager>();

    [Fact]
    public void An_object_has_one_user_or_several_and_is_never_given_back_twice()
    {
        IObjectPool<Ball> single = Manager.CreateSingleSpawnObjectPool<Ball>(), multi = Manager.CreateMultiSpawnObjectPool<Ball>("many");
        Ball white = Add(single, "white"), red = Add(multi, "red");
        Assert.Null(single.Spawn());
        Assert.Same(white, single.Spawn("white"));
        Assert.False(single.CanSpawn("white"));
        Assert.Null(single.Spawn("white"));
        single.Unspawn(white.Target);
        single.Unspawn(white);
        Assert.Equal((1, 1), (white.Spawned, white.Unspawned));
        Assert.Same(white, single.Spawn("white"));
        Assert.Equal([0, 1], new[] { single.CanReleaseCount, single.Count });

        multi.Spawn("red");
        Assert.Same(red, multi.Spawn("red"));
        Assert.Equal([new("red", false, 0, Wall.Now, 2)], Manager.GetObjectPool(typeof(Ball), "many")!.GetAllObjectInfos());
    }

    [Fact]
    public void Too_many_objects_leave_by_priority_then_by_age()
    {
        IObjectPool<Ball> pool = Manager.CreateSingleSpawnObjectPool<Ball>(capacity: 6);
        Add(pool, "wanted", priority: 2);
        Add(pool, "used");
        pool.Spawn("used");
        Add(pool, "locked").Locked = true;
        Add(pool, "old", priority: 1);
        Add(pool, "older", priority: 1).LastUseTime = Wall.Now.AddSeconds(-9);
        Add(pool, "least");
        pool.Capacity = 4;
        Assert.Equal(["least", "older"], released);
        Add(pool, "new");
        Assert.Equal(["least", "older", "new"], released);
        pool.Release(9);
        Assert.Equal(["least", "older", "new", "old", "wanted"], released);
        Assert.True(Manager.DestroyObjectPool(pool));
        Assert.Equal(["used", "locked"], released[5..]);
        Assert.False(Manager.HasObjectPool<Ball>());
    }

    [Fact]
    public void What_nobody_used_for_long_leaves_by_itself()
    {
        IObjectPool<Ball> pool = Manager.CreateSingleSpawnObjectPool<Ball>(expireTime: 60);
        Manager.CreateSingleSpawnObjectPool<Ball>("for ever").Register(new("kept", released), false);
        Add(pool, "old");
        Wall.Now = Wall.Now.AddSeconds(1);
        Add(pool, "young");
        Wall.Now = Wall.Now.AddSeconds(59);
        Manager.OnUpdate(0, 59);
        Assert.Empty(released);
        Manager.OnUpdate(0, 1);
        Assert.Equal(["old"], released);
        pool.ExpireTime = 1e30f;
        Assert.Equal(["old"], released);
        Manager.OnShutdown();
        Assert.Equal(["old", "young", "kept"], released);
    }

    [Fact]
    public void A_caller_may_choose_what_leaves()
    {
        IObjectPool<Ball> pool = Manager.CreateSingleSpawnObjectPool<Ball>();
        Ball first = Add(pool, "first");
        Add(pool, "second");
        pool.Release(1, (candidates, count, _) => candidates[^count..]);
        Assert.Equal(["second"], released);
        Assert.Equal("Can not release null object.", Error(() => pool.Release(static (_, _, _) => [null!])));
        Assert.Equal("Can not release object which is not found.", Error(() => pool.Release((_, _, _) => [new("other", released)])));
        pool.SetLocked(first, true);
        pool.ReleaseAllUnused();
        Assert.Equal(["second"], released);
    }

    [Fact]
    public void Pools_release_in_the_order_of_their_priority()
    {
        Add(Manager.CreateSingleSpawnObjectPool<Ball>("late", priority: 3), "late");
        Add((IObjectPool<Ball>)Manager.CreateMultiSpawnObjectPool(typeof(Ball), "early", priority: 1), "early");
        Manager.ReleaseAllUnused();
        Assert.Equal(["early", "late"], released);
        Assert.Equal(["late", "early"], Manager.GetAllObjectPools().Select(pool => pool.Name));
    }

    [Fact]
    public void Mistakes_are_named()
    {
        IObjectPool<Ball> pool = Manager.CreateSingleSpawnObjectPool<Ball>("balls");
        string key = typeof(Ball).FullName + ".balls";
        pool.Unspawn(new object());
        Add(pool, "white");
        (string Message, Action Mistake)[] mistakes =
        [
            ("Object type is invalid.", () => Manager.HasObjectPool(null!)),
            ("Object type 'System.String' is invalid.", () => Manager.CreateMultiSpawnObjectPool(typeof(string))),
            ($"Already exist object pool '{key}'.", () => Manager.CreateMultiSpawnObjectPool<Ball>("balls")),
            ("Object pool is invalid.", () => Manager.DestroyObjectPool((ObjectPoolBase)null!)),
            ("Capacity is invalid.", () => Manager.CreateSingleSpawnObjectPool<Ball>(capacity: -1)),
            ("ExpireTime is invalid.", () => pool.ExpireTime = -1),
            ("Object is invalid.", () => pool.Register(null!, false)),
            ("Target is invalid.", () => pool.Unspawn((object)null!)),
            ($"Can not find target in object pool '{key}'.", () => pool.Unspawn(new object())),
            ("Release object filter callback is invalid.", () => pool.Release(null!)),
            ("Target 'ghost' is invalid.", () => _ = new Ball("ghost", released, null!)),
        ];
        Assert.All(mistakes, static one => Assert.Equal(one.Message, Error(one.Mistake)));
        Assert.Equal((1, 1), (Manager.Count, pool.Count));
    }

    private static string Error(Action action) => Assert.Throws<GameFrameworkException>(action).Message;

    private Ball Add(IObjectPool<Ball> pool, string name, int priority = 0)
    {
        var ball = new Ball(name, released, new(), priority);
        pool.Register(ball, spawned: false);
        return ball;
    }

    private sealed class Ball(string name, List<string> released, object target, int priority = 0) : ObjectBase(name, target, priority: priority)
    {
        public Ball(string name, List<string> released) : this(name, released, new()) { }

        public int Spawned { get; private set; }

        public int Unspawned { get; private set; }

        public override void OnSpawn() => Spawned++;

        public override void OnUnspawn() => Unspawned++;

        public override void Release() => released.Add(Name);
    }
}
