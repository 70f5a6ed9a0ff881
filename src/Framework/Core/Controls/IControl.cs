namespace GameFramework;

/// <summary>A part of the game's logic, kept by <see cref="MineGameLogicModule"/>.</summary>
public interface IControl
{
    /// <summary>For the control's own use.</summary>
    bool ActiveUpdate { get; set; }

    void OnInit();

    /// <summary>Every frame.</summary>
    /// <param name="elapse">Seconds of game time.</param>
    /// <param name="realElapse">Seconds of real time.</param>
    void Updata(float elapse, float realElapse);

    void OnDispose();
}
