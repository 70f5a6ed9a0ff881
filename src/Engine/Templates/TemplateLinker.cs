namespace Engine.Templates;

/// <summary>Puts the templates that a template uses in their places, with its changes to them, and checks what leads from object to object.</summary>
internal sealed class TemplateLinker(Vocabulary words, Func<string, Template?> find)
{
    private readonly Stack<string> open = new();

    public List<Mistake> Mistakes { get; } = [];

    public ObjectPlan Link(ObjectPlan plan)
    {
        ObjectPlan linked = Expand(plan, TemplateScope.None);
        Check(linked, []);
        return linked;
    }

    /// <param name="scope">Of the file in which the plan was written.</param>
    private ObjectPlan Expand(ObjectPlan plan, TemplateScope scope)
    {
        ObjectPlan result = plan.Uses == null ? plan.Copy() : Use(plan, scope);
        if (plan.Uses == null)
        {
            result.OutletScope = scope;
            if (plan.IsRoot || plan.Components.Exists(static component => component.IsOutletTable)) scope = new(result);
            result.Scope = scope;
        }
        result.Children.AddRange(plan.Children.Select(child => Expand(child, scope)));
        return result;
    }

    private ObjectPlan Use(ObjectPlan plan, TemplateScope scope)
    {
        Template? used = open.Contains(plan.Uses!) ? null : find(plan.Uses!);
        if (used == null)
        {
            Mistakes.Add(new(plan.File, plan.Line, open.Contains(plan.Uses!) ? $"{plan.Uses} uses itself" : $"there is no template {plan.Uses}"));
            return new(plan.File, plan.Line) { Name = "" };
        }
        open.Push(plan.Uses!);
        ObjectPlan result = Expand(used.Plan, scope);
        open.Pop();
        Change(result, plan);
        foreach ((string path, ObjectPlan change) in plan.Changes)
            if (result.Find(path) is { } part)
            {
                Change(part, change);
                part.Children.AddRange(change.Children.Select(child => Expand(child, scope)));
            }
            else Mistakes.Add(new(change.File, change.Line, $"{plan.Uses} has no {path}"));
        return result;
    }

    private void Change(ObjectPlan part, ObjectPlan change)
    {
        part.Name = change.Name ?? change.Outlet ?? part.Name;
        part.Outlet = change.Outlet ?? part.Outlet;
        part.Tag = change.Tag ?? part.Tag;
        part.Layer = change.Layer ?? part.Layer;
        part.Active = change.Active ?? part.Active;
        part.Placement.Apply(change.Placement);
        var reader = new TemplateReader(words, change.File);
        foreach (RawAttribute attribute in change.Attributes) reader.Assign(part.Components, attribute);
        Mistakes.AddRange(reader.Mistakes);
        part.Components.AddRange(change.Components);
    }

    private void Check(ObjectPlan plan, List<ObjectPlan> above)
    {
        if (plan.Outlet != null && !plan.OutletScope.Outlets.Add(plan.Outlet)) Mistakes.Add(new(plan.File, plan.Line, $"there are two outlets {plan.Outlet}"));
        foreach (ComponentPlan component in plan.Components)
            foreach ((_, ValuePlan value) in component.Members) CheckValue(value);
        above.Add(plan);
        foreach (ObjectPlan child in plan.Children) Check(child, above);
        above.RemoveAt(above.Count - 1);

        void CheckValue(ValuePlan value)
        {
            if (value is ObjectReference reference && !Leads(reference.Path)) Mistakes.Add(new(reference.File, reference.Line, $"no object stands at {reference.Path}, seen from {plan.Name}"));
            foreach (ValuePlan part in value.Parts) CheckValue(part);
        }

        bool Leads(string path)
        {
            if (path.StartsWith('/')) return plan.Scope.Root!.Find(path) != null;
            string[] steps = path.Split('/');
            int up = steps.TakeWhile(static step => step == "..").Count();
            return up <= above.Count && (up == 0 ? plan : above[^up]).Find(string.Join('/', steps[up..])) != null;
        }
    }
}
