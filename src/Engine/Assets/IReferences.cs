namespace Engine.Assets;

/// <summary>Gives an asset that is being read the others that it names.</summary>
public interface IReferences
{
    /// <param name="take">Called with the asset: now, or when it is loaded.</param>
    /// <exception cref="FormatException">It is known that there is none.</exception>
    void Refer<T>(string name, Action<T> take) where T : Thing;
}
