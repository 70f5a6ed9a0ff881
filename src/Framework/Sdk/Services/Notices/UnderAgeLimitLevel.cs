namespace Velk.Sdk;

/// <summary>Shows the age that the device tells.</summary>
/// <inheritdoc/>
public sealed class UnderAgeLimitLevel : AgeReminder
{
    private const int PublicInformationPage = 2;

    protected override int? ChoosePicture()
    {
        int age = SDKToolManager.Instance.GetAppInfoPageVersion() == PublicInformationPage ? 0 : AppUserManager.Instance.GetUnderAgeLimitLevelStatic();
        return age switch
        {
            0 => null,
            16 => 2,
            12 => 1,
            _ => 0,
        };
    }
}
