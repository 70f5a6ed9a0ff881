namespace NewVelk;

/// <summary>Always shows 12 years.</summary>
/// <inheritdoc/>
public sealed class UnderAgeLimitLevel : Velk.Sdk.AgeReminder
{
    protected override int? ChoosePicture() => 1;
}
