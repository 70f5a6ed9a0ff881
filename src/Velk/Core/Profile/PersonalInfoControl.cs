using Engine.Rendering;
using GameFramework;

namespace NewVelk;

/// <summary>The way of the rest of the game to the player's profile.</summary>
public sealed class PersonalInfoControl : ControlBase<PersonalInfoControl>
{
    private PersonalInfoManager manager = null!;

    public string? name => manager.GetName();
    public Texture? headImage => manager.GetHeadImage();
    public int eightBall_totalCount => manager.GetEightBallTotalCount();
    public int eightBall_winCount => manager.GetEightBallWinCount();
    public int eightBall_MaxWinningStreak => manager.GetEightBall_MaxWinningStreak();
    public int eightBall_currWinningStreak => manager.GetEightBall_currWinningStreak();
    public int prop_forecastLineCount => manager.GetPropForecastLineCount();
    public float eightBall_winRate => manager.GetEightBall_winRate();
    public int normal_level => manager.GetNormal_level();
    public int eat_level => manager.GetEat_level();
    public int normal_oneCue => manager.GetNormal_oneCue();
    public int normal_starLevel => manager.GetNormal_starLevel();

    public override void OnInit() => manager = DataManagerPool.Instance.GetModel<PersonalInfoManager>()!;

    public void SetName(string? value) => manager.SetName(value);

    /// <inheritdoc cref="PersonalInfoManager.SetHeadImage"/>
    public void SetHeadImage(Texture? picture) => manager.SetHeadImage(picture);

    public int GetPropForecastLineCount() => manager.GetPropForecastLineCount();

    /// <inheritdoc cref="PersonalInfoManager.SetPropForecastLineCount"/>
    public void SetPropForecastLineCount(int change) => manager.SetPropForecastLineCount(change);

    /// <summary>Counts a match.</summary>
    /// <param name="won">Whether the player won it.</param>
    public void AddEightBalltotalCount(bool won)
    {
        manager.SetEightBallTotalCount(eightBall_totalCount + 1);
        if (won) manager.SetEightBallWinCount(eightBall_winCount + 1);
        manager.SetEightBall_currWinningStreak(won ? eightBall_currWinningStreak + 1 : 0);
        manager.SetEightBall_MaxWinningStreak(Math.Max(eightBall_MaxWinningStreak, eightBall_currWinningStreak));
        manager.OnSave();
    }
}
