namespace NewVelk;

/// <summary>What flies to its counter as a reward.</summary>
public enum RewardType { Gold, Flower, Power, AimLine = 99 }
