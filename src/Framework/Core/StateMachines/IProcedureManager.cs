namespace GameFramework;

/// <summary>Leads the game through its procedures.</summary>
public interface IProcedureManager
{
    /// <summary>Null before the first one starts.</summary>
    ProcedureBase? CurrentProcedure { get; }

    /// <summary>Seconds of game time in the current one.</summary>
    float CurrentProcedureTime { get; }

    void StartProcedure<T>() where T : ProcedureBase;
    void StartProcedure(Type procedureType);
    bool HasProcedure<T>() where T : ProcedureBase;
    bool HasProcedure(Type procedureType);
    T? GetProcedure<T>() where T : ProcedureBase;
    ProcedureBase? GetProcedure(Type procedureType);
}
