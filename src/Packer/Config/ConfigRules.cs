using Engine.Rendering;
using NewVelk;
using Packer.Bundles;
using Packer.Reading;
using Packer.Tables;
using Packer.Texts;

namespace Packer.Config;

/// <summary>What must hold between the tables, so that no level, opponent or reward leads nowhere.</summary>
internal sealed class ConfigRules(ContentFolder content, ConfigTables tables, IReadOnlyCollection<Outline> outlines, TextTable texts,
    Catalogue catalogue, Mistakes mistakes)
{
    private readonly HashSet<int> cues = [.. tables.Of<CueConfig>().Select(one => one.Row.id)];

    public void Check()
    {
        foreach ((CsvRow source, StageMapConfig level) in tables.Of<StageMapConfig>())
            CheckLevel(source, level.TN, level.BNa, level.BP, level.ABP, level.CA);
        foreach ((CsvRow source, EBMapConfig level) in tables.Of<EBMapConfig>())
            CheckLevel(source, level.TN, level.BNa, level.BP, level.ABP, level.CA);
        foreach ((CsvRow source, CueConfig cue) in tables.Of<CueConfig>()) CheckPicture(source, $"CueIcon/{cue.id}");
        CheckOpponents();
        foreach ((CsvRow source, AILevelInformationConfig level) in tables.Of<AILevelInformationConfig>())
            if (level.CueArray.Length == 0 || level.CueArray.Except(cues).Any())
                mistakes.Add(source.File, source.Line, "a computer opponent draws one of the cues of CueConfig");
        if (tables.Record<GlobalDataConfig>() is { RandomLevel: [_, var most] })
            foreach (Outline table in outlines.Where(table => table.Pockets.Count > 0 && table.Rack.Count <= most))
                mistakes.Add(table.File, 1,
                    $"a random level may have {most} balls, and the table has {table.Rack.Count} places for them and the cue ball");
    }

    private void CheckLevel(CsvRow source, string table, string balls, string places, string aim, string rewards)
    {
        string[] laid = LayoutText.Split(balls);
        foreach (string ball in laid)
            if (content.Find($"templates/Ball/{ConstData.BallPrefix}{ball}.xml") == null)
                mistakes.Add(source.File, source.Line, $"there is no ball {ball}");
        try
        {
            int placeCount = LayoutText.Positions(places).Length;
            if (laid.Length != placeCount) mistakes.Add(source.File, source.Line, $"{laid.Length} balls have {placeCount} places");
            LayoutText.Positions(aim);
        }
        catch (FormatException error)
        {
            mistakes.Add(source.File, source.Line, error.Message);
        }
        if (outlines.All(outline => outline.Id != table)) mistakes.Add(source.File, source.Line, $"there is no table {table}");
        CheckRewards(source, rewards);
    }

    private void CheckOpponents()
    {
        HashSet<int> known = [.. tables.Of<EightBallLevelConfig>().Select(one => one.Row.Id)],
            levels = [.. tables.Of<AILevelInformationConfig>().Select(one => one.Row.level)];
        foreach ((CsvRow source, EightBallLevelConfig opponent) in tables.Of<EightBallLevelConfig>())
        {
            if (!levels.Contains(opponent.AILevel))
                mistakes.Add(source.File, source.Line, $"AILevelInformationConfig has no level {opponent.AILevel}");
            if (opponent.UnlockLevel != 0 && !known.Contains(opponent.UnlockLevel))
                mistakes.Add(source.File, source.Line, $"there is no opponent {opponent.UnlockLevel} to unlock");
            foreach (string text in (string[])[opponent.FoeName, opponent.FoeInfo])
                if (!texts.Has(text)) mistakes.Add(source.File, source.Line, $"there is no text {text}");
            CheckPicture(source, "EightBallEnter/" + opponent.AvatarImage);
            CheckRewards(source, opponent.CueArray);
        }
    }

    private void CheckPicture(CsvRow source, string sprite)
    {
        if (catalogue.Find(typeof(Sprite), sprite) == null) mistakes.Add(source.File, source.Line, $"there is no picture {sprite}");
    }

    /// <summary>Pieces of cues: "1003*2;1005".</summary>
    private void CheckRewards(CsvRow source, string rewards)
    {
        foreach (string reward in rewards.Split(';', StringSplitOptions.RemoveEmptyEntries))
            if (!int.TryParse(reward.Split('*')[0], out int cue) || !cues.Contains(cue))
                mistakes.Add(source.File, source.Line, $"there is no cue {reward.Split('*')[0]}");
    }
}
