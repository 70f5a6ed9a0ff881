namespace NewVelk;

/// <summary>The steps of a turn of the computer.</summary>
public enum BaseState
{
    /// <summary>It chooses a shot.</summary>
    Select,

    /// <summary>It places the cue ball, if it has that in hand.</summary>
    Put,

    /// <summary>It announces a pocket; these rules never ask for one.</summary>
    Point,

    /// <summary>It turns the cue.</summary>
    Aim,

    /// <summary>It strikes.</summary>
    Hit,

    Humaniod,
}
