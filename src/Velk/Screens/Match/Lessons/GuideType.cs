namespace NewVelk;

/// <summary>Lessons about things outside of play. There are none; see <see cref="GuideControl.StartSystemGuide"/>.</summary>
public enum GuideType { Manager, Intimacy, Club, CheckIn, Task }
