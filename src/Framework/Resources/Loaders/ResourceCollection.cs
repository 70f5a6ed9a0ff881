using Engine.Templates;
using Velk.Sdk;

namespace GameFramework;

/// <summary>Screens that the program itself brings along for rating and for leaving an account; a resource of this name, or none.</summary>
public sealed class ResourceCollection : Thing
{
    /// <summary>Without a group the usual screens are shown.</summary>
    public DomainGroup domainGroup = DomainGroup.A;

    public Template? Evaluate;
    public Template? LoginoutUIV;
    public Template? LoginoutUIH;
}
