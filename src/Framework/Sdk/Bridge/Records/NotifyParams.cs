namespace Velk.Sdk;

/// <summary>What the notification carried with which the player opened the game.</summary>
public sealed class NotifyParams
{
    public string CM_TYPE = "";
    public string CM_ACTION = "";
    public string CM_DATAFIELD = "";
}
