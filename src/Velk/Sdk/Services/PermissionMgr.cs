namespace Velk.Sdk;

/// <summary>Asks the player for permissions at good moments; there is nothing to ask for yet.</summary>
public static class PermissionMgr
{
    /// <summary>Notes that the game wants a permission.</summary>
    public static void DefineRequestPermission(PermissionType type) { }

    public static void TriggerRequestPermission(int homeScreenCount, float playSeconds) { }

    public static void Shutdown() { }
}
