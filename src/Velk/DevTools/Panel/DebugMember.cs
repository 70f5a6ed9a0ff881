using System.Reflection;

namespace NewVelk;

/// <summary>A marked method, field or property of a menu.</summary>
internal sealed class DebugMember
{
    private const BindingFlags All = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    private readonly DebugMenu menu;
    private readonly MemberInfo info;
    private string? complaint;

    private DebugMember(DebugMenu menu, MemberInfo info) => (this.menu, this.info) = (menu, info);

    public string Name => info.Name;

    /// <summary>What kind of value it holds; null for a method.</summary>
    public Type? Type => (info as FieldInfo)?.FieldType ?? (info as PropertyInfo)?.PropertyType;

    /// <summary>Methods that need nothing, then fields, then properties; each as they stand in the menu's class.</summary>
    public static DebugMember[] Of(DebugMenu menu)
    {
        Type type = menu.GetType();
        IEnumerable<MemberInfo> methods = type.GetMethods(All).Where(static method => method.GetParameters().Length == 0);
        return [.. methods.Concat(type.GetFields(All)).Concat(type.GetProperties(All)).Select(info => new DebugMember(menu, info))];
    }

    public T? Mark<T>() where T : Attribute => info.GetCustomAttribute<T>();

    public void Invoke() => ((MethodInfo)info).Invoke(menu, BindingFlags.DoNotWrapExceptions, null, null, null);

    /// <summary>What it holds now; null also when it cannot be told, of which the log hears once.</summary>
    public object? Read()
    {
        try
        {
            if (info is FieldInfo field) return field.GetValue(menu);
            return ((PropertyInfo)info).GetValue(menu, BindingFlags.DoNotWrapExceptions, null, null, null);
        }
        catch (Exception error)
        {
            if (complaint != error.Message) Log.Exception(error);
            complaint = error.Message;
            return null;
        }
    }

    /// <summary>Passes over properties that others may not set.</summary>
    public void Write(object value)
    {
        if (info is FieldInfo field) field.SetValue(menu, value);
        else if (((PropertyInfo)info).GetSetMethod() is { } set) set.Invoke(menu, BindingFlags.DoNotWrapExceptions, null, [value], null);
    }
}
