namespace GameFramework;

/// <summary>The outlets of an object: what code finds in it by name.</summary>
public interface IUIoutlet
{
    /// <summary>The object that carries the list.</summary>
    SceneObject MgameObject { get; }

    List<OutletInfo> OutletInfos { get; }
}
