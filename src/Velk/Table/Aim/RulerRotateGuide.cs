namespace NewVelk;

/// <summary>Rolls the ruler's wheel by itself, to show the player the gesture. The lesson's clip calls when.</summary>
public sealed class RulerRotateGuide : Behaviour
{
    private const float DegreesPerSecond = 23;

    private Transform? ruler;
    private bool isRotating;

    public void RotateBegin() => isRotating = true;

    public void RotateEnd() => isRotating = false;

    protected override void OnWake() => Find();

    protected override void OnFrame()
    {
        if (!isRotating) return;
        if (ruler is { Object.IsDestroyed: false }) ruler.Rotate(Vector3.UnitX, DegreesPerSecond * Game.Clock.Delta);
        else Find();
    }

    private void Find()
    {
        ruler = Game.Scenes.Find("Enviroment")?.Transform.Find("RulerRoot/Ruler");
        if (ruler?.Parent is { } root) root.Object.Active = true;
    }
}
