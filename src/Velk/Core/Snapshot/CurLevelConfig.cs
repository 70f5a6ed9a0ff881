namespace NewVelk;

/// <summary>The level that is being played, as it can be gone on with. Saved under the names of its members, in this order.</summary>
public sealed class CurLevelConfig
{
    public GameMode mode;
    public ScoreData scoreData = new();
    public SceneConfig sceneConfig = new();

    public CurLevelConfig() { }

    public CurLevelConfig(ScoreData scoreData, SceneConfig sceneConfig, GameMode mode) =>
        (this.scoreData, this.sceneConfig, this.mode) = (scoreData, sceneConfig, mode);

    /// <summary>Whether it is this level, and the player has shots left to go on with.</summary>
    public bool CanResume(int id, GameMode wantedMode) => sceneConfig.Id == id && mode == wantedMode && scoreData.m_CueNum > 0;
}
