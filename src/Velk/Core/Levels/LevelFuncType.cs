namespace NewVelk;

/// <summary>What a level brings for the first time, or what is special about it.</summary>
public enum LevelFuncType
{
    Normal,
    UnlockAddCue,
    UnlockGlove,
    UnlockLine,
    UnlockPutWhiteBall,
    FuncLimit = 10,
    NoFriction,
    Railway,
    Target,
    BlackHole,
}
