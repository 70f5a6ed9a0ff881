namespace GameFramework;

/// <summary>A row of a configuration table.</summary>
public abstract class BaseConfig
{
    /// <summary>The row's key in its table: a number or a text.</summary>
    public virtual object UniqueID => throw new NotImplementedException($"{GetType().Name} has no key.");

    /// <summary>Lets a row hold a list of arrays.</summary>
    public sealed class ListArrayInt
    {
        public int[] datas = [];
    }

    /// <inheritdoc cref="ListArrayInt"/>
    public sealed class ListArrayString
    {
        public string[] datas = [];
    }
}
