namespace NewVelk;

/// <summary>How well a level was passed; more is better.</summary>
public enum StarRating
{
    SingleStar,
    DoubleStars,
    TripleStars,
    /// <summary>Every shot potted a ball.</summary>
    AllCombo,
}
