namespace NewVelk;

/// <summary>A choice that lasts until the next run.</summary>
internal sealed class StoredSwitch(string key, bool isOnAtFirst = false)
{
    private bool isOn = Host.Preferences.GetInt(key, isOnAtFirst ? 1 : 0) == 1;

    public bool IsOn
    {
        get => isOn;
        set => Host.Preferences.Set(key, (isOn = value) ? 1 : 0);
    }
}
