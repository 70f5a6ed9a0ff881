namespace GameFramework;

/// <summary>A name for a part of a model.</summary>
public struct ModelOutletInfo
{
    public string NodeName;
    public Transform? transform;
}
