namespace GameFramework;

/// <summary>How far the reports on a video button have come: nothing yet, that it is there, that it is ready.</summary>
public enum BtnReportState { None, Create, Ready }
