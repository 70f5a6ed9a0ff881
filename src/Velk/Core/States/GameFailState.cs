namespace NewVelk;

/// <summary>The player is out of shots. The table stays open: he may get more and play on, still in this state.</summary>
public sealed class GameFailState : GameStateBase;
