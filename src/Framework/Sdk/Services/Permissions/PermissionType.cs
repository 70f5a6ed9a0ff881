namespace Velk.Sdk;

/// <summary>Permissions that a game may want: for notifications, and to follow the player across programs.</summary>
public enum PermissionType { Push, IDFA }
