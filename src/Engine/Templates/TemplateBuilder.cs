using Engine.UI;

namespace Engine.Templates;

/// <summary>Makes the objects of a plan. They are switched off until all of them stand.</summary>
internal sealed class TemplateBuilder(GameHost game)
{
    private readonly Dictionary<TemplateScope, (SceneObject Root, IOutletTable? Outlets)> scopes = [];
    private readonly List<(Component Component, ComponentMembers.Member Member, ValuePlan Value, ObjectPlan Owner)> references = [];
    private readonly List<Mistake> mistakes = [];

    /// <summary>Builds a tree; the caller switches it on.</summary>
    /// <exception cref="ContentException">Components refuse some of their values.</exception>
    public SceneObject Build(ObjectPlan plan, Transform? parent, bool isOn)
    {
        SceneObject built = BuildObject(plan, parent, isOn);
        foreach ((Component component, ComponentMembers.Member member, ValuePlan value, ObjectPlan owner) in references) Set(component, member, value, owner);
        references.Clear();
        if (mistakes.Count == 0) return built;
        built.Destroy();
        throw new ContentException(mistakes);
    }

    private SceneObject BuildObject(ObjectPlan plan, Transform? parent, bool isOn)
    {
        var built = new SceneObject(plan.Name!, parent, plan.IsLayout, isOn);
        if (plan.Tag != null) built.Tag = plan.Tag;
        if (plan.Layer == null) built.Layer = parent?.Object.Layer ?? 0;
        else if (game.Layers.Has(plan.Layer)) built.Layer = game.Layers[plan.Layer];
        else mistakes.Add(new(plan.File, plan.Line, $"there is no layer {plan.Layer}"));
        plan.Placement.Give(built.Transform);
        foreach (ComponentPlan component in plan.Components) built.Add((Component)Activator.CreateInstance(component.Type)!);
        if (plan.Scope.Root == plan) scopes[plan.Scope] = (built, built.Get<IOutletTable>());
        if (plan.Outlet != null && scopes.TryGetValue(plan.OutletScope, out var scope)) scope.Outlets?.Add(plan.Outlet, built);
        for (int i = 0; i < plan.Components.Count; i++)
            foreach ((ComponentMembers.Member member, ValuePlan value) in plan.Components[i].Members) Give(built.Components[i], member, value, plan);
        foreach (ObjectPlan child in plan.Children) BuildObject(child, built.Transform, child.Active ?? true);
        return built;
    }

    private void Give(Component component, ComponentMembers.Member member, ValuePlan value, ObjectPlan plan)
    {
        if (value.NeedsObjects) references.Add((component, member, value, plan));
        else if (value is AssetPlan { Reference: var asset })
            game.Assets.Refer(asset.Type, asset.Name, found =>
            {
                if (!component.Exists()) return;
                member.Set(component, found);
                if (component is not Image image) return;
                if (plan.Placement.HasNoSize) image.SetNativeSize();
                if (plan.Placement.TakesPivotOfSprite == true && image.Sprite is { } sprite) image.Layout.Pivot = sprite.Pivot;
            });
        else Set(component, member, value, plan);
    }

    private void Set(Component component, ComponentMembers.Member member, ValuePlan value, ObjectPlan plan)
    {
        try
        {
            member.Set(component, value.Make(new(component.Object, scopes[plan.Scope].Root)));
        }
        catch (Exception error)
        {
            mistakes.Add(new(plan.File, plan.Line, $"{component.GetType().Name}.{member.Name}: {error.GetBaseException().Message}"));
        }
    }
}
