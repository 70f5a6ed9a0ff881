namespace NewVelk;

public interface IGameStateOwner
{
    GameState gameState { get; set; }
}
