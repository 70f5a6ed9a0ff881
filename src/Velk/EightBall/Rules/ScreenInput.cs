namespace NewVelk;

/// <summary>The player at this device.</summary>
public sealed class ScreenInput(Player player) : AInput(player);
