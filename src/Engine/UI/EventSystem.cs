namespace Engine.UI;

public sealed class EventSystem
{
    internal EventSystem(GameHost game) { }
    internal void Dispatch() { }
    internal void Layout() { }
}
