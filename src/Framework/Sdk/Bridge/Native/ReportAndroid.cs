using GameFramework;

namespace Velk.Sdk;

/// <summary>Where the phone takes reports.</summary>
public sealed class ReportAndroid() : AndroidBridge(LogTAG.Report)
{
    protected override bool IsTold(string operation) => operation == nameof(OnEventHomeApp);

    public override void OnEvent(string event_id, string label) => Call([event_id, label], AndroidClass.BaseActivityHelper);
    public override void OnEvent(string event_id, string label, int n) => Call([event_id, label, n], AndroidClass.BaseActivityHelper);
    public override void OnEventDuration(string event_id, int ms) => Call([event_id, ms], AndroidClass.BaseActivityHelper);
    public override void OnEventDuration(string event_id, string label, int ms) =>
        Call([event_id, label, ms], AndroidClass.BaseActivityHelper);
    public override void OnEventOnlyOnce(string event_id, string label) => Call([event_id, label], AndroidClass.BaseActivityHelper);
    public override void OnEventOnlyOnce(string event_id, string label, int n) =>
        Call([event_id, label, n], AndroidClass.BaseActivityHelper);
    public override void TrackVideoStatic(int type) => Call([type], AndroidClass.AdsManagerTemplate);
    public override void OnEventHomeApp() => Call();
    public override void OnNewEvent(string eventId) => Call([eventId], AndroidClass.BaseActivityHelper);
    public override void OnNewEvent(string eventId, string jsonProperties) =>
        Call([eventId, jsonProperties], AndroidClass.BaseActivityHelper);
    public override void OnNewEventOnlyOnce(string eventId) => Call([eventId], AndroidClass.BaseActivityHelper);
    public override void OnNewEventOnlyOnce(string eventId, string jsonProperties) =>
        Call([eventId, jsonProperties], AndroidClass.BaseActivityHelper);
}
