namespace GameFramework;

/// <summary>A countdown or deadline is reached.</summary>
public delegate void CompleteHandler(int id);

/// <param name="remaining">Whole seconds, milliseconds or minutes to the timer's deadline; 0 when it has none.</param>
public delegate void EveryHandle(int id, int remaining);
