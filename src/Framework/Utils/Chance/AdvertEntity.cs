namespace GameFramework;

/// <summary>An advertisement among others.</summary>
public sealed class AdvertEntity : RandomObject
{
    public int index { get; set; }
}
