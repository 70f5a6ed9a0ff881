namespace NewVelk;

public enum LevelState { Lock, Playing, Passed }
