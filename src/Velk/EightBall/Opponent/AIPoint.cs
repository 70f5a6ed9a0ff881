namespace NewVelk;

/// <summary>Would announce a pocket; these rules never ask for one.</summary>
public sealed class AIPoint : AIBaseState;
