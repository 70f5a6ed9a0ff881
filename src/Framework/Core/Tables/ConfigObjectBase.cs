namespace GameFramework;

/// <summary>The shape in which <see cref="ParseAndReadHelper"/> keeps a table.</summary>
public sealed class ConfigObjectBase<T>
{
    public List<T> dataList = [];
}
