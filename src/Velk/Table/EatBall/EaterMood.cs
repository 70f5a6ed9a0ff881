namespace NewVelk;

/// <summary>What the eater's face says.</summary>
public enum EaterMood { Hungry, Eating, Hurt, Full, Invincible }
