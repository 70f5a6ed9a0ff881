using Velk.Sdk;

namespace NewVelk;

/// <summary>Asks for a rating and rewards it; not yet.</summary>
public sealed class EncourageEvaluateControl : IDriveEvaluateProcedure;
