/*
 * Pairs an untyped base, through which a value is read, set and reset without knowing its type,
 * with a generic class that stores it in Value.
 */
namespace GameFramework;

/// <summary>A named value that the states of a machine share.</summary>
public abstract class Variable
{
    public abstract Type Type { get; }

    public abstract object? GetValue();

    public abstract void SetValue(object? value);

    public abstract void Reset();
}

/// <inheritdoc/>
public class Variable<T>(T value) : Variable
{
    public Variable() : this(default!) { }

    public T Value { get; set; } = value;

    public override Type Type => typeof(T);

    public override object? GetValue() => Value;

    /// <summary>
    /// Throws when the object is not a T, and for null when T is a non-nullable value type; a boxed
    /// int does not pass as a float.
    /// </summary>
    public override void SetValue(object? value) => Value = (T)value!;

    /// <summary>
    /// Goes back to the default of T, not to the constructor's value: an int variable made with 5
    /// becomes 0.
    /// </summary>
    public override void Reset() => Value = default!;

    public override string ToString() => Value?.ToString() ?? "";
}
