using Engine.Templates;

namespace GameFramework;

/// <summary>
/// Stands on the root of every screen and of every row that is copied. Templates fill it: each <c>outlet="Name"</c> is an
/// entry.
/// </summary>
public sealed class UIOutlet : Component, IUIoutlet, IOutletTable
{
    public List<OutletInfo> OutletInfos { get; set; } = [];

    SceneObject IUIoutlet.MgameObject => Object;

    void IOutletTable.Add(string name, SceneObject target) => OutletInfos.Add(new() { Name = name, ComponentType = "", Object = target });
}
