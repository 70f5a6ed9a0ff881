namespace Engine.Templates;

/// <summary>Puts the templates that a template uses in their places, with its changes to them, and checks what leads from object to object.</summary>
internal sealed class TemplateLinker(Vocabulary words, Func<string, Template?> find)
{
    private readonly Stack<string> open = new();
    private readonly List<Mistake> mistakes = [];

    /// <summary>Links a plan for a game that is to build it.</summary>
    public static ObjectPlan Link(ObjectPlan plan, Vocabulary words, GameHost game)
    {
        var linker = new TemplateLinker(words, game.Assets.Find<Template>);
        ObjectPlan linked = linker.Link(plan);
        if (linker.mistakes.Count == 0) return linked;
        game.Assets.Report(plan.File);
        throw new ContentException(linker.mistakes);
    }

    /// <summary>Gives everything that some plans name outside their templates, and tells what is wrong, also when they are built.</summary>
    public static IReadOnlyList<AssetReference> Check(
        IReadOnlyList<ObjectPlan> plans, Vocabulary words, Func<string, Template?> find, ICollection<Mistake> mistakes)
    {
        var linker = new TemplateLinker(words, find);
        ObjectPlan[] linked = [.. plans.Select(linker.Link)];
        if (linker.mistakes.Count == 0)
            foreach (ObjectPlan plan in linked) linker.Try(plan);
        foreach (Mistake mistake in linker.mistakes) mistakes.Add(mistake);
        return [.. linked.SelectMany(References)];

        static IEnumerable<AssetReference> References(ObjectPlan plan) => plan.Components
            .SelectMany(static component => component.Members)
            .SelectMany(static member => ReferencesOf(member.Value))
            .Concat(plan.Children.SelectMany(References));

        static IEnumerable<AssetReference> ReferencesOf(ValuePlan value) => value.References.Concat(value.Parts.SelectMany(ReferencesOf));
    }

    private void Try(ObjectPlan plan)
    {
        try
        {
            new TemplateBuilder(GameHost.Current).Build(plan, null, isOn: false).Destroy();
        }
        catch (ContentException refused)
        {
            mistakes.AddRange(refused.Mistakes);
        }
    }

    private ObjectPlan Link(ObjectPlan plan)
    {
        ObjectPlan linked = Expand(plan, TemplateScope.None);
        Check(linked, []);
        return linked;
    }

    /// <param name="scope">Of the file in which the plan was written.</param>
    private ObjectPlan Expand(ObjectPlan plan, TemplateScope scope)
    {
        if (plan.Uses != null) return Use(plan, scope);
        ObjectPlan result = plan.Copy();
        result.OutletScope = scope;
        if (plan.IsRoot || plan.Components.Exists(static component => component.IsOutletTable)) scope = new(result);
        result.Scope = scope;
        result.Children.AddRange(plan.Children.Select(child => Expand(child, scope)));
        return result;
    }

    private ObjectPlan Use(ObjectPlan plan, TemplateScope scope)
    {
        Template? used = open.Contains(plan.Uses!) ? null : find(plan.Uses!);
        if (used == null)
        {
            mistakes.Add(new(plan.File, plan.Line, open.Contains(plan.Uses!) ? $"{plan.Uses} uses itself" : $"there is no template {plan.Uses}"));
            return new(plan.File, plan.Line) { Name = "" };
        }
        open.Push(plan.Uses!);
        ObjectPlan result = Expand(used.Plan, scope);
        open.Pop();
        if (plan.IsRoot) scope = result.Scope; // a template that begins with another one shares its outlets
        result.Name = plan.Outlet ?? result.Name;
        Change(result, plan, scope);
        foreach ((string path, ObjectPlan change) in plan.Changes)
            if (result.Find(path) is { } part)
            {
                Change(part, change, scope);
                part.Children.AddRange(change.Children.Select(child => Expand(child, scope)));
            }
            else mistakes.Add(new(change.File, change.Line, $"{plan.Uses} has no {path}"));
        result.Children.AddRange(plan.Children.Select(child => Expand(child, scope)));
        return result;
    }

    /// <param name="scope">Of the file in which the change was written.</param>
    private void Change(ObjectPlan part, ObjectPlan change, TemplateScope scope)
    {
        (part.File, part.Line) = (change.File, change.Line);
        part.Name = change.Name ?? part.Name;
        if (change.Outlet != null) (part.Outlet, part.OutletScope) = (change.Outlet, scope);
        part.Tag = change.Tag ?? part.Tag;
        part.Layer = change.Layer ?? part.Layer;
        part.Active = change.Active ?? part.Active;
        part.Placement.Apply(change.Placement);
        var reader = new TemplateReader(words, change.File);
        foreach (RawAttribute attribute in change.Attributes) reader.Assign(part.Components, attribute);
        mistakes.AddRange(reader.Mistakes);
        part.Components.AddRange(change.Components);
    }

    private void Check(ObjectPlan plan, List<ObjectPlan> above)
    {
        if (plan.Outlet != null && plan.OutletScope != TemplateScope.None && !plan.OutletScope.Outlets.Add(plan.Outlet))
            mistakes.Add(new(plan.File, plan.Line, $"there are two outlets {plan.Outlet}"));
        foreach (ComponentPlan component in plan.Components)
            foreach ((_, ValuePlan value) in component.Members) CheckValue(value);
        above.Add(plan);
        foreach (ObjectPlan child in plan.Children) Check(child, above);
        above.RemoveAt(above.Count - 1);

        void CheckValue(ValuePlan value)
        {
            if (value is ObjectReference reference && !Leads(reference.Path))
                mistakes.Add(new(reference.File, reference.Line, $"no object stands at {reference.Path}, seen from {plan.Name}"));
            foreach (ValuePlan part in value.Parts) CheckValue(part);
        }

        bool Leads(string path)
        {
            if (path.StartsWith('/')) return plan.Scope.Root?.Find(path) != null;
            string[] steps = path.Split('/');
            int up = steps.TakeWhile(static step => step == "..").Count();
            return up <= above.Count && (up == 0 ? plan : above[^up]).Find(string.Join('/', steps[up..])) != null;
        }
    }
}
