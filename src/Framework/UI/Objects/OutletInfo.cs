namespace GameFramework;

/// <summary>A name under which code finds an object of a template.</summary>
public struct OutletInfo
{
    public string Name;

    /// <summary>Which of the object's components is meant, for people; no code reads it.</summary>
    public string ComponentType;

    /// <summary>Only a scene object counts.</summary>
    public Thing? Object;
}
