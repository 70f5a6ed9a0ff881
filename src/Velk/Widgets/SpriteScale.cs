using NewVelk;

namespace GameFramework;

/// <summary>Stretches a sprite in the world along the side on which the screen has more than its design.</summary>
public sealed class SpriteScale : Behaviour
{
    private const float EightBallScale = 0.8f, UsualScale = 0.73f;

    public float designAspect = 0.5625f;

    protected override void OnStart()
    {
        float scale = ConstData.GameMode == GameMode.EightBall ? EightBallScale : UsualScale;
        (float width, float height) = (Game.Screen.Width, Game.Screen.Height);
        double difference = (double)(width / height) - designAspect;
        Transform.LocalScale = new(
            difference > 0.01 ? scale * width / (height <= 1280 ? 720 : 1080) : scale,
            difference < -0.01 ? scale * height / (width <= 720 ? 1080 : 1280) : scale,
            1);
    }
}
