namespace GameFramework;

public sealed partial class ObjectPoolManager
{
    private sealed class TypedObjectPool<T>(string? name, bool allowMultiSpawn) : ObjectPoolBase(name), IObjectPool<T> where T : ObjectBase
    {
        private readonly LinkedList<PoolEntry> entries = [];
        private int capacity;
        private float expireTime;
        private float autoReleaseTime;

        public override Type ObjectType => typeof(T);

        public override int Count => entries.Count;

        public override int CanReleaseCount => entries.Count(static entry => entry.CanRelease);

        public override bool AllowMultiSpawn => allowMultiSpawn;

        public override float AutoReleaseInterval { get; set; }

        public override int Capacity
        {
            get => capacity;
            set
            {
                if (value < 0) throw new GameFrameworkException("Capacity is invalid.");
                if (value == capacity) return;
                capacity = value;
                Release();
            }
        }

        public override float ExpireTime
        {
            get => expireTime;
            set
            {
                if (value < 0) throw new GameFrameworkException("ExpireTime is invalid.");
                if (value == expireTime) return;
                expireTime = value;
                Release();
            }
        }

        public override int Priority { get; set; }

        private string Key => Utility.Text.GetFullName<T>(Name);

        /// <summary>What was last used then or earlier has expired; the earliest date when nothing can have.</summary>
        private DateTime ExpiredSince
        {
            get
            {
                DateTime now = Host.Clock.Local;
                return expireTime < (now - DateTime.MinValue).TotalSeconds ? now.AddSeconds(-expireTime) : DateTime.MinValue;
            }
        }

        public void Register(T obj, bool spawned)
        {
            if (obj == null) throw new GameFrameworkException("Object is invalid.");
            entries.AddLast(new PoolEntry(obj) { SpawnCount = spawned ? 1 : 0 });
            if (spawned) obj.OnSpawn();
            Release();
        }

        public bool CanSpawn(string name = "") => FindFree(name) != null;

        public T? Spawn(string name = "")
        {
            if (FindFree(name) is not { } entry) return null;
            entry.SpawnCount++;
            entry.Peek.LastUseTime = Host.Clock.Local;
            entry.Peek.OnSpawn();
            return entry.Peek;
        }

        public void Unspawn(T obj)
        {
            int hashCode = Valid(obj).HashCode;
            if (hashCode == 0) throw new GameFrameworkException("Target is invalid.");
            if (entries.Count == 0) return;
            Unspawn(Find(entry => entry.Peek == obj) ?? Need(entry => entry.Peek.HashCode == hashCode));
        }

        public void Unspawn(object target)
        {
            if (target == null) throw new GameFrameworkException("Target is invalid.");
            if (entries.Count > 0) Unspawn(NeedTarget(target));
        }

        public void SetLocked(T obj, bool locked) => SetLocked(Valid(obj).Target, locked);

        public void SetLocked(object target, bool locked)
        {
            T obj = NeedTarget(target).Peek;
            Utils.LogForMat("Object pool '{0}' set locked '{1}' to '{2}.", Key, $"{obj}", $"{locked}");
            obj.Locked = locked;
        }

        public void SetPriority(T obj, int priority) => SetPriority(Valid(obj).Target, priority);

        public void SetPriority(object target, int priority)
        {
            T obj = NeedTarget(target).Peek;
            Utils.LogForMat("Object pool '{0}' set priority '{1}' to '{2}.", Key, $"{obj}", $"{priority}");
            obj.Priority = priority;
        }

        public override void Release() => Release(Count - capacity, LeastWanted);

        public override void Release(int toReleaseCount) => Release(toReleaseCount, LeastWanted);

        public void Release(ReleaseObjectFilterCallback<T> filter) => Release(Count - capacity, filter);

        public void Release(int toReleaseCount, ReleaseObjectFilterCallback<T> filter)
        {
            if (filter == null) throw new GameFrameworkException("Release object filter callback is invalid.");
            autoReleaseTime = 0;
            foreach (T obj in filter(Releasable(), Math.Max(0, toReleaseCount), ExpiredSince) ?? [])
            {
                if (obj == null) throw new GameFrameworkException("Can not release null object.");
                Release(Find(entry => entry.Peek == obj) ?? throw new GameFrameworkException("Can not release object which is not found."));
            }
        }

        public override void ReleaseAllUnused()
        {
            foreach (PoolEntry entry in entries.Where(static entry => entry.CanRelease).ToArray()) Release(entry);
        }

        public override ObjectInfo[] GetAllObjectInfos() => [.. entries.Select(static entry => entry.Info)];

        internal override void OnUpdate(float elapse, float realElapse)
        {
            autoReleaseTime += realElapse;
            if (autoReleaseTime < AutoReleaseInterval) return;
            Utils.LogForMat("Object pool '{0}' auto release start.", Key);
            Release();
            Utils.LogForMat("Object pool '{0}' auto release complete.", Key);
        }

        internal override void Shutdown()
        {
            while (entries.First is { } first) Release(first.Value);
        }

        /// <summary>All that has expired; then, while there are too many, the lowest priority and of those the one used longest ago.</summary>
        private static List<T> LeastWanted(List<T> candidates, int toReleaseCount, DateTime expiredSince)
        {
            List<T> expired = expiredSince > DateTime.MinValue ? candidates.FindAll(obj => obj.LastUseTime <= expiredSince) : [];
            int tooMany = toReleaseCount - expired.Count;
            if (tooMany <= 0) return expired;
            return
            [
                .. expired,
                .. candidates.Except(expired).OrderBy(static obj => obj.Priority).ThenBy(static obj => obj.LastUseTime).Take(tooMany),
            ];
        }

        private static T Valid(T obj) => obj ?? throw new GameFrameworkException("Object is invalid.");

        private List<T> Releasable() => [.. entries.Where(static entry => entry.CanRelease).Select(static entry => entry.Peek)];

        private PoolEntry? FindFree(string name) => Find(entry => entry.Peek.Name == name && (allowMultiSpawn || entry.SpawnCount == 0));

        private PoolEntry? Find(Func<PoolEntry, bool> isIt) => entries.FirstOrDefault(isIt);

        private PoolEntry Need(Func<PoolEntry, bool> isIt) =>
            Find(isIt) ?? throw new GameFrameworkException($"Can not find target in object pool '{Key}'.");

        private PoolEntry NeedTarget(object target) => Need(entry => entry.Peek.Target == target);

        private void Unspawn(PoolEntry entry)
        {
            if (entry.SpawnCount > 0)
            {
                entry.Peek.OnUnspawn();
                entry.Peek.LastUseTime = Host.Clock.Local;
                entry.SpawnCount--;
            }
            Release();
        }

        private void Release(PoolEntry entry)
        {
            entries.Remove(entry);
            entry.Peek.Release();
            Utils.LogForMat("Object pool '{0}' release '{1}'.", Key, entry.Peek.Name);
        }

        private sealed class PoolEntry(T obj)
        {
            public T Peek { get; } = obj;

            /// <summary>How many users have the object now.</summary>
            public int SpawnCount { get; set; }

            public bool CanRelease => SpawnCount == 0 && !Peek.Locked;

            public ObjectInfo Info => new(Peek.Name, Peek.Locked, Peek.Priority, Peek.LastUseTime, SpawnCount);
        }
    }
}
