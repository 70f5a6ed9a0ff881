namespace GameFramework;

/// <summary>A page of the in-game debugger.</summary>
public interface IDebuggerWindow
{
    void Initialize(object[] args);

    void Shutdown();

    /// <summary>It is the selected one now.</summary>
    void OnEnter();

    void OnLeave();

    /// <summary>Every frame while it is selected and the debugger open.</summary>
    void OnUpdate(float elapse, float realElapse);

    void OnDraw();
}
