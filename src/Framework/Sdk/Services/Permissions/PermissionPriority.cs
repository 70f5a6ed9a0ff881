namespace Velk.Sdk;

/// <summary>Who asks first when several permissions are due: the larger number.</summary>
public static class PermissionPriority
{
    public const int PushPriority = 10;
    public const int IDFAPriority = 20;
}
