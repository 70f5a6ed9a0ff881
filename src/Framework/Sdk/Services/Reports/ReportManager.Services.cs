namespace Velk.Sdk;

// The services as the device offers them. It keeps what is to be reported only once.
public sealed partial class ReportManager
{
    private static readonly ReportAndroid phone = new();

    private static ISDK? Sdk => ORVSDKManager.Route(phone);

    internal void OnEvent(string event_id, string label) => Sdk?.OnEvent(event_id, label);
    internal void OnEvent(string event_id, string label, int n) => Sdk?.OnEvent(event_id, label, n);
    internal void OnEventDuration(string event_id, int ms) => Sdk?.OnEventDuration(event_id, ms);
    internal void OnEventDuration(string event_id, string label, int ms) => Sdk?.OnEventDuration(event_id, label, ms);
    internal void OnEventOnlyOnce(string event_id, string label) => Sdk?.OnEventOnlyOnce(event_id, label);
    internal void OnEventOnlyOnce(string event_id, string label, int n) => Sdk?.OnEventOnlyOnce(event_id, label, n);
    internal void TrackVideoStatic(int type) => Sdk?.TrackVideoStatic(type);
    internal void OnEventHomeApp() => Sdk?.OnEventHomeApp();
    internal void OnNewEvent(string eventId) => Sdk?.OnNewEvent(eventId);
    internal void OnNewEvent(string eventId, string jsonProperties) => Sdk?.OnNewEvent(eventId, jsonProperties);
    internal void OnNewEventOnlyOnce(string eventId) => Sdk?.OnNewEventOnlyOnce(eventId);
    internal void OnNewEventOnlyOnce(string eventId, string jsonProperties) => Sdk?.OnNewEventOnlyOnce(eventId, jsonProperties);
}
