namespace NewVelk;

/// <summary>The groups in which players are put to compare ways to begin.</summary>
public enum ABChannelType { NOAB = -1, channelA, channelB, channelC }
