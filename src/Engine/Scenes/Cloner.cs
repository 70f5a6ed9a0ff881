using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>Marks a member of a component that belongs to the one object and never comes from a template or a clone's original.</summary>
[AttributeUsage(AttributeTargets.Property | AttributeTargets.Field)]
public sealed class NotCopiedAttribute : Attribute;

/// <summary>
/// What can be set on a component from outside: its public fields and its public properties with a public setter, bases
/// first. Templates set them by name, clones copy them.
/// </summary>
public sealed class ComponentMembers
{
    private static readonly ConcurrentDictionary<Type, ComponentMembers> Known = new();

    private readonly OrderedDictionary<string, Member> byName = [];

    private ComponentMembers(Type type)
    {
        var lineage = new Stack<Type>();
        for (Type? at = type; at != null && at != typeof(Thing).BaseType; at = at.BaseType) lineage.Push(at);
        foreach (Type level in lineage)
        {
            const BindingFlags own = BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly;
            foreach (FieldInfo field in level.GetFields(own))
                if (!field.IsInitOnly && !IsExcluded(field, field.FieldType))
                    byName[field.Name] = new(field, field.FieldType, field.GetValue, field.SetValue);
            foreach (PropertyInfo property in level.GetProperties(own))
            {
                if (IsExcluded(property, property.PropertyType)) byName.Remove(property.Name);
                else if (property.GetSetMethod() != null && property.GetGetMethod() != null && property.GetIndexParameters().Length == 0)
                    byName[property.Name] = new(property, property.PropertyType, property.GetValue, property.SetValue);
            }
        }
        All = [.. byName.Values];
    }

    public sealed record Member(MemberInfo Info, Type Type, Func<object, object?> Get, Action<object, object?> Set)
    {
        public string Name => Info.Name;
    }

    public IReadOnlyList<Member> All { get; }

    public static ComponentMembers Of(Type type) => Known.GetOrAdd(type, static t => new(t));

    /// <summary>A member by its name; capitals only matter where two differ in nothing else.</summary>
    public Member? Find(string name)
    {
        if (byName.TryGetValue(name, out Member? exact)) return exact;
        foreach (Member member in All)
            if (member.Name.Equals(name, StringComparison.OrdinalIgnoreCase)) return member;
        return null;
    }

    private static bool IsExcluded(MemberInfo member, Type type) =>
        member.IsDefined(typeof(NotCopiedAttribute)) || typeof(Delegate).IsAssignableFrom(type);
}

/// <summary>Copies a tree of scene objects with its components, then wakes the copy as a whole.</summary>
internal static class Cloner
{
    private static readonly ConcurrentDictionary<Type, ComponentMembers.Member[]> References = new();

    public static SceneObject Clone(SceneObject original, Transform? parent, bool active)
    {
        if (!original.Exists()) throw new ArgumentException("The object you want to clone is missing.");
        var copies = new Dictionary<object, object>(ReferenceEqualityComparer.Instance);
        SceneObject copy = CopyObject(original, parent, original.Name + "(Clone)", active: false, copies);
        foreach ((object source, object target) in copies)
            if (source is Component component) CopyMembers(component, (Component)target, copies);
        copy.Active = active && original.Active;
        return copy;
    }

    private static SceneObject CopyObject(SceneObject source, Transform? parent, string name, bool active, Dictionary<object, object> copies)
    {
        Scene scene = parent?.Object.Scene ?? source.Game.Scenes.Active;
        var copy = new SceneObject(name, parent, source.Transform is LayoutRect, active, scene) { Layer = source.Layer, Tag = source.Tag };
        copies[source] = copy;
        copies[source.Transform] = copy.Transform;
        CopyPose(source.Transform, copy.Transform);
        foreach (Component component in source.Components)
        {
            var twin = (Component)Activator.CreateInstance(component.GetType())!;
            copies[component] = twin;
            copy.Add(twin);
        }
        foreach (Transform child in source.Transform.Children)
            CopyObject(child.Object, copy.Transform, child.Object.Name, child.Object.Active, copies);
        return copy;
    }

    private static void CopyPose(Transform source, Transform copy)
    {
        if (source is LayoutRect from && copy is LayoutRect to)
        {
            (to.AnchorMin, to.AnchorMax, to.Pivot, to.SizeDelta) = (from.AnchorMin, from.AnchorMax, from.Pivot, from.SizeDelta);
            to.LocalPosition = to.LocalPosition with { Z = from.LocalPosition.Z };
            to.AnchoredPosition = from.AnchoredPosition;
        }
        else copy.LocalPosition = source.LocalPosition;
        (copy.LocalRotation, copy.LocalScale) = (source.LocalRotation, source.LocalScale);
    }

    private static void CopyMembers(Component source, Component copy, Dictionary<object, object> copies)
    {
        foreach (ComponentMembers.Member member in ComponentMembers.Of(source.GetType()).All)
            member.Set(copy, Translate(member.Get(source), copies));
    }

    /// <summary>References within the tree lead to the copies; lists are copied with what they hold.</summary>
    private static object? Translate(object? value, Dictionary<object, object> copies)
    {
        switch (value)
        {
            case null or string:
                return value;
            case ValueType:
                return TranslateValue(value, copies);
            case Array array:
                var twin = (Array)array.Clone();
                if (!array.GetType().GetElementType()!.IsPrimitive)
                    for (int i = 0; i < twin.Length; i++) twin.SetValue(Translate(twin.GetValue(i), copies), i);
                return twin;
            case IList list when value.GetType().IsGenericType && value.GetType().GetGenericTypeDefinition() == typeof(List<>):
                var other = (IList)Activator.CreateInstance(value.GetType())!;
                foreach (object? item in list) other.Add(Translate(item, copies));
                return other;
            default:
                return copies.GetValueOrDefault(value, value);
        }
    }

    /// <summary>A structure may hold references too.</summary>
    private static object TranslateValue(object value, Dictionary<object, object> copies)
    {
        ComponentMembers.Member[] references = References.GetOrAdd(value.GetType(), static type => [.. ComponentMembers.Of(type).All.Where(IsReference)]);
        if (references.Length == 0) return value;
        object copy = RuntimeHelpers.GetObjectValue(value);
        foreach (ComponentMembers.Member member in references) member.Set(copy, Translate(member.Get(copy), copies));
        return copy;

        static bool IsReference(ComponentMembers.Member member) => !member.Type.IsValueType && member.Type != typeof(string);
    }
}
