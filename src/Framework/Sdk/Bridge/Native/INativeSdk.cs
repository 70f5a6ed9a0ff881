namespace Velk.Sdk;

/// <summary>
/// What lies below the game: the services of a phone, or what stands in for them. A method goes by its name and its number of
/// arguments. What takes its time is answered later by a message: see <see cref="ORVSDKManager.SendNative"/>.
/// </summary>
public interface INativeSdk
{
    /// <returns>Null from a method that is not there, from one without an answer, and for a text that is absent.</returns>
    object? Call(string className, string method, object?[] args);
}
