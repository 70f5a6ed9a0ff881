namespace GameFramework;

/// <summary>
/// What a game adds to the framework's start. It stands on the object of its <see cref="GameStartEntry"/>, which calls it
/// in the order of its members.
/// </summary>
public abstract class IGameStart : Behaviour
{
    private GameStartEntry? entry;

    /// <summary>The modules are ready. Opens the loading screen, and then calls <see cref="LoadingUIShow"/>.</summary>
    public abstract void InitPatchManager();

    /// <summary>Reads the tables when assets come from asset packages, and then calls <see cref="InitConfigOver"/>.</summary>
    public virtual void InitConfig_newRes() { }

    /// <summary>Reads the tables, and then calls <see cref="InitConfigOver"/>.</summary>
    /// <param name="config">Their bundle; it is empty when it could not be loaded.</param>
    public abstract void InitConfig(ResourcesInfo config);

    public virtual void SetLayerCollisionMatrix() { }

    public virtual void MnieGameProjectSetting() { }

    public virtual void RegisterProcedure() { }

    public virtual void RegisterLogicCtr() { }

    /// <summary>Everything runs.</summary>
    public abstract void StartGame();

    internal void SetEntry(GameStartEntry entry) => this.entry = entry;

    /// <summary>Says that the loading screen stands.</summary>
    protected void LoadingUIShow() => entry!.BeginConfigLoad();

    /// <summary>Says that the tables are read.</summary>
    protected void InitConfigOver() => entry!.PrepareGameStart();
}
