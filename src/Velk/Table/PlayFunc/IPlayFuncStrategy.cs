namespace NewVelk.PlayFunc;

/// <summary>The rules under which a table is played. <see cref="PlayFuncControl"/> holds those that are in force.</summary>
public interface IPlayFuncStrategy
{
    /// <summary>Prepares the table that is loaded; from now on <see cref="playFuncLogic"/> is there.</summary>
    void Init();

    /// <summary>Every frame.</summary>
    void UpData();

    /// <summary>Takes away what <see cref="Init"/> built.</summary>
    void Dispose();

    /// <summary>What pockets and tables ask.</summary>
    PlayFuncBase? playFuncLogic { get; set; }

    /// <summary>The level's own values for the rules; null when it has none.</summary>
    PlayFuncConfig? config { get; set; }
}
