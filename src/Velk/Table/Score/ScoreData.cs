namespace NewVelk;

/// <summary>The counters of a level as they are saved, under the names of its members and in this order.</summary>
public sealed class ScoreData
{
    public int m_ContinuousCount;
    public int m_ComboCount;
    public int MaxCombo;
    public int m_CueNum;
    public bool perfect = true;

    public ScoreData() { }

    public ScoreData(int continuousCount, int comboCount, int maxCombo, int cueNum, bool perfect)
    {
        m_ContinuousCount = continuousCount;
        m_ComboCount = comboCount;
        MaxCombo = maxCombo;
        m_CueNum = cueNum;
        this.perfect = perfect;
    }
}
