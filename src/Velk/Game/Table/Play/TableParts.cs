using Engine.Rendering;
using GameFramework;

namespace NewVelk;

/// <summary>What the loaders of all tables build alike.</summary>
internal static class TableParts
{
    private const float CueHeight = 0.52f;
    private const string CueBall = "WhiteBall";

    /// <summary>In degrees: a ball in the rack lies so that its number can be read.</summary>
    private const int MostTilt = 35;

    private static readonly Quaternion NumberUp = Angles.Turn(0, 0, 90);

    /// <summary>A part without which a scene is no table.</summary>
    public static Transform Need(string path) =>
        Host.Scenes.Find(path)?.Transform ?? throw new InvalidOperationException($"The scene has no {path}.");

    /// <summary>Puts a table in its place, with its picture.</summary>
    /// <returns>Null when there is no such table.</returns>
    public static SceneObject? AddTable(string? name)
    {
        if (ConfigMgr.Instance.dicBallTable.GetValueOrDefault(name ?? "") is not { } row) return null;
        Vector3 place = LayoutText.Position(row.tablePos);
        GameConstPlus.TableHeight = place.Y;
        SpriteRenderer picture = Need("TableBG").Object.Need<SpriteRenderer>();
        picture.Transform.LocalScale = LayoutText.Position(row.TteScale);
        picture.Transform.Position = LayoutText.Position(row.TtePos);
        ResLoadHelper.LoadTexture($"TableSprite/{row.TextureName}.png", info =>
        {
            if (picture.Exists()) picture.Sprite = info.LoadSprite(0.5f, 0.5f);
        });
        SceneObject? table = AssetControl.I.LoadPrefab(name!, place, Need("Enviroment/Table"));
        if (table != null) table.Transform.LocalScale = LayoutText.Position(row.tableScale);
        return table;
    }

    /// <summary>Lays a ball on the table, turned at random, and tells the scene control of it.</summary>
    /// <param name="number">0 for the cue ball.</param>
    public static BallComponent AddBall(string name, int number, Vector3 place, float radius, Transform pool)
    {
        SceneObject thing = AssetControl.I.LoadPrefab(name, place, pool) ?? throw new InvalidOperationException($"There is no ball {name}.");
        thing.Name = number == 0 ? CueBall : name;
        thing.Transform.LocalScale = new(2 * radius);
        thing.Transform.Rotation = Angles.Turn(RandomHelper.Random(0, MostTilt), RandomHelper.Random(0, 360), 0) * NumberUp;
        BallComponent ball = thing.Need<BallComponent>();
        ball.BallNum = number;
        ball.Refresh();
        if (number == 0) SceneControl.I.SetWhiteBall(ball);
        else SceneControl.I.AddBall(ball);
        return ball;
    }

    /// <summary>Lays all cues ready; the player's one is seen.</summary>
    public static void AddCues(Vector3 table, Transform pool)
    {
        int used = CueControl.I.GetUsingCueID();
        foreach (CueConfig row in ConfigMgr.Instance.dicCue.Values)
        {
            if (AssetControl.I.LoadPrefab($"{row.id}", table + Vector3.UnitY * CueHeight, pool) is not { } cue) continue;
            CueControl.I.AddCue(row.id, cue);
            if (row.id == used) CueControl.I.SetCurCue(cue);
            else cue.Active = false;
        }
        if (CueControl.I.GetCurCue() != null) CueControl.I.ShowShadow(used);
    }
}
