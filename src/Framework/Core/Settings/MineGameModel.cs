namespace GameFramework;

/// <summary>The kind of play, as reports tell them apart.</summary>
public enum MineGameModel { None, LevelModel, InterminableModel, PVPModel, Customize }
