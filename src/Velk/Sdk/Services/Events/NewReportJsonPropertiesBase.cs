namespace Velk.Sdk;

/// <summary>A typed report. Its class name is the event's name, its properties are what it tells.</summary>
public abstract class NewReportJsonPropertiesBase;
