namespace NewVelk;

/// <summary>What the player is praised for.</summary>
public enum LangImgType
{
    /// <summary>Several balls with one shot.</summary>
    Continuous = 1,
    /// <summary>Several balls in a row.</summary>
    Combo,
    /// <summary>A level without a miss.</summary>
    Perfect,
}
