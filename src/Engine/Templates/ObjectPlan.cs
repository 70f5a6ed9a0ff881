namespace Engine.Templates;

/// <summary>One scene object as a template describes it. In a change to another template only what it says is set.</summary>
internal sealed class ObjectPlan(string file, int line)
{
    /// <summary>Where it was written, or changed last: whatever is wrong with it is to be mended there.</summary>
    public string File = file;
    public int Line = line;

    public string? Name, Outlet, Tag, Layer;
    public bool? Active;
    public bool IsLayout;
    public Placement Placement;
    public List<ComponentPlan> Components = [];
    public List<ObjectPlan> Children = [];

    /// <summary>What the object belongs to, and what its outlet belongs to; they differ where a new scope begins.</summary>
    public TemplateScope Scope = TemplateScope.None, OutletScope = TemplateScope.None;

    public bool IsRoot;

    /// <summary>The template whose root this object is; what else is said changes it.</summary>
    public string? Uses;

    /// <summary>Attributes that belong to components of the used template.</summary>
    public List<RawAttribute> Attributes = [];

    /// <summary>Changes to objects below the used template's root, by their paths.</summary>
    public List<(string Path, ObjectPlan Change)> Changes = [];

    public ObjectPlan? Find(string path)
    {
        ObjectPlan? at = this;
        foreach (string step in path.Split('/'))
            if (step is not ("" or ".")) at = at?.Children.Find(child => child.Name == step);
        return at;
    }

    /// <summary>A copy without children that can be changed without changing this one.</summary>
    public ObjectPlan Copy()
    {
        var copy = (ObjectPlan)MemberwiseClone();
        copy.Components = Components.ConvertAll(static component => new ComponentPlan(component.Type, new(component.Members)));
        copy.Children = [];
        return copy;
    }
}

/// <summary>
/// What was written in one template, or below an object with an outlet table of its own: its outlets go there, and there
/// paths with a leading "/" begin.
/// </summary>
internal sealed class TemplateScope(ObjectPlan? root)
{
    public static readonly TemplateScope None = new(null);

    public ObjectPlan? Root => root;

    public HashSet<string> Outlets { get; } = [];
}

internal sealed record ComponentPlan(Type Type, MemberValues Members)
{
    public bool IsOutletTable => typeof(IOutletTable).IsAssignableFrom(Type);
}

internal readonly record struct RawAttribute(string Name, string Text, int Line);
