namespace NewVelk;

/// <summary>Tells whether a designer's scene is open instead of the game; there are none yet.</summary>
public static class IfEdit
{
    public enum EditScene { Normal, EditScene, EatBall }

    public static bool Edit(EditScene scene) => scene == EditScene.Normal;
}
