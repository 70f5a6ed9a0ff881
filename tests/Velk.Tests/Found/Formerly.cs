using NewVelk;
using Velk.Tests.Game.Table;

// Former names of the played game and its moves, for the tests in this folder only. They go with it.

namespace Velk.Tests.Game.Menus
{
    public abstract class MenuTest(bool hasLetters = false) : PlayedGame(hasLetters)
    {
        protected GameHost Game => Host;

        protected static float Height => MapCameraControl.Instance!.Transform.Position.Y;

        protected string Text(string widget) => TextOf(widget);

        protected void WaitFor(Func<bool> condition, string what) => Until(condition, what: what);
    }
}

namespace Velk.Tests.Game.Match
{
    public abstract class MatchTest(bool hasLetters = false) : PlayedGame(hasLetters)
    {
        protected void Enter(int level, string culture = "en", float height = 1920)
        {
            Start(culture, height);
            base.Enter(level);
        }

        protected void GoTo(int level) => base.Enter(level);

        protected void WaitFor(Func<bool> condition, float seconds = 5) => Until(condition, seconds);
    }
}

namespace Velk.Tests.Game.EatBall
{
    public abstract class EatBallTest(bool hasLetters = false) : TableGame(level: null, hasLetters: hasLetters)
    {
        protected GameHost Game => Host;

        protected static BallComponent Eater => CueBall;

        protected static void LayTable(int level, int size, string balls, string places) => LayEatBall(level, size, balls, places);

        protected void WaitFor(Func<bool> condition, string what) => Until(condition, what: what);

        protected void OpenMap(int level) => EnterEatBallMap(level);

        protected void Enter(int level) => EnterFromMap(level);

        protected new void Strike(float power) => Shoot(power);
    }
}
