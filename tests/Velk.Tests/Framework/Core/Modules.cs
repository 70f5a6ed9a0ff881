namespace GameFramework.Samples;

/// <summary>A module that tells what happens to it.</summary>
public abstract class TellingModule(int priority) : GameFrameModule
{
    public static readonly PerGame<List<string>> Told = new(static () => []);

    public override int Priority => priority;

    public override void OnInit(object[] args)
    {
        Tell("init " + string.Join(' ', args));
        InitDone();
    }

    public override void OnStart() => Tell("start");

    public override void OnUpdate(float elapse, float realElapse) => Tell($"update {elapse} {realElapse}");

    public override void OnLateUpdate() => Tell("late");

    public override void OnShutdown()
    {
        Tell("shutdown");
        isInit = false;
    }

    private void Tell(string what) => Told.Value.Add($"{GetType().Name} {what}");
}

public sealed class MiddleModule() : TellingModule(60);

public sealed class HighModule() : TellingModule(130);

public sealed class SecondMiddleModule() : TellingModule(60);

public sealed class LowModule() : TellingModule(0);

public abstract class AbstractModule() : TellingModule(0);

public static class Home
{
    public sealed class Nested() : TellingModule(0);
}
