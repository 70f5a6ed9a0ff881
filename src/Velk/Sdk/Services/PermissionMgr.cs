namespace Velk.Sdk;

/// <summary>Asks the player for permissions at good moments; there is nothing to ask for yet.</summary>
public static class PermissionMgr
{
    public static void TriggerRequestPermission(int homeScreenCount, float playSeconds) { }

    public static void Shutdown() { }
}
