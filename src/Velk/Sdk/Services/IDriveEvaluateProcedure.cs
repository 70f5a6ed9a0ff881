namespace Velk.Sdk;

/// <summary>A game's own way to ask for a rating.</summary>
public abstract class IDriveEvaluateProcedure;
