namespace NewVelk;

/// <summary>The computer. While it plays nobody else may touch the table.</summary>
public sealed class AiInput(Player player) : AInput(player)
{
    private readonly AIManager aiManager = AIManager.Instance;

    public override void OpenInput(bool onlyFreeBall)
    {
        base.OpenInput(onlyFreeBall);
        EightBallControl.I.OpenPlayerInput(false);
        aiManager.AIRoundStart();
    }

    public override void CloseInput()
    {
        aiManager.StopAll();
        base.CloseInput();
    }
}
