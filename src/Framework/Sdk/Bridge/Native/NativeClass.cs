namespace Velk.Sdk;

/// <summary>A class of the phone's own library, whose methods are called by their names.</summary>
public readonly record struct NativeClass(string Name)
{
    /// <summary>Calls a method and waits for its answer; without one it is the type's default.</summary>
    public T? CallStatic<T>(string method, params object?[] args) => AndroidClass.Sdk.Call(Name, method, args) switch
    {
        T answer => answer,
        null => default,
        var other => throw new InvalidCastException($"{Name}.{method} answers {other.GetType().Name}, and {typeof(T).Name} was asked for."),
    };

    public void CallStatic(string method, params object?[] args) => AndroidClass.Sdk.Call(Name, method, args);
}
