namespace NewVelk;

/// <summary>A normal level.</summary>
public sealed class LevelData : LevelRecord
{
    public StarRating starRating;
}
