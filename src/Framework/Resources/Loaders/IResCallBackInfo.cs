namespace GameFramework;

/// <summary>A finished load that brings back what its caller gave along.</summary>
public interface IResCallBackInfo
{
    /// <summary>The argument at a place; the default when there are not so many.</summary>
    T? GetArg<T>(int index);

    /// <summary>The first argument of a type.</summary>
    T? GetArg<T>();
}
