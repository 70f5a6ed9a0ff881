namespace NewVelk;

/// <summary>Would let the computer answer with expressions; there are none.</summary>
public sealed class AIHumaniod : AIBaseState;
