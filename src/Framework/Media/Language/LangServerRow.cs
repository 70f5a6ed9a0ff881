namespace GameFramework;

/// <summary>What a server would send of a text or picture: one value for each of the first languages of <see cref="ELangType"/>. None does.</summary>
public abstract class LangServerRow<T> where T : class
{
    public string? id { get; set; }
    public T? zh_cn { get; set; }
    public T? zh_tw { get; set; }
    public T? en { get; set; }
    public T? ja { get; set; }
    public T? ko { get; set; }
    public T? ru { get; set; }
    public T? sp { get; set; }
    public T? fr { get; set; }
    public T? po { get; set; }
    public T? ge { get; set; }
    public T? ar { get; set; }
    public T? It { get; set; }
    public T? Ma { get; set; }
    public T? Vi { get; set; }
}
