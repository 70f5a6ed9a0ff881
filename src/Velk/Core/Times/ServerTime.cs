namespace NewVelk;

/// <summary>What a time service answers.</summary>
public sealed class ServerTime
{
    public string? currentTime;
    public string? code;
}
