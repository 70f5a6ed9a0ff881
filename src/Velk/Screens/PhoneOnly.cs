namespace NewVelk;

/// <summary>Takes its object away on machines that are no phones: they do not vibrate.</summary>
public sealed class PhoneOnly : Behaviour
{
    protected override void OnWake()
    {
        if (Game.Device.Platform != DevicePlatform.Phone) Object.Active = false;
    }
}
