using Engine.Rendering;
using GameFramework;

namespace NewVelk;

/// <summary>What the loaders of all tables build alike.</summary>
internal static class TableParts
{
    private const float CueHeight = 0.52f;
    private const string CueBall = "WhiteBall";
    private const int LongestTurn = 50, LongestLean = 12;

    /// <summary>Turns the front of a ball's skin up, to be read from the foot of the table.</summary>
    private static readonly Quaternion FrontUp = Angles.Turn(90, 90, 0);

    /// <summary>The usual balls have their numbers at both sides.</summary>
    private static readonly Quaternion SideToFront = Angles.Turn(0, 90, 0);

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

    /// <summary>Lays a ball on the table, its number up and a little askew, and tells the scene control of it.</summary>
    /// <param name="number">0 for the cue ball.</param>
    /// <param name="numberToFront">Turns one of the numbers on its skin to the front; null for the usual balls.</param>
    public static BallComponent AddBall(string name, int number, Vector3 place, float radius, Transform pool, Quaternion? numberToFront = null)
    {
        SceneObject thing = AssetControl.I.LoadPrefab(name, place, pool) ?? throw new InvalidOperationException($"There is no ball {name}.");
        thing.Name = number == 0 ? CueBall : name;
        thing.Transform.LocalScale = new(2 * radius);
        thing.Transform.Rotation = Angles.Turn(Askew(LongestLean), Askew(LongestTurn), Askew(LongestLean)) * FrontUp * (numberToFront ?? SideToFront);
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

    private static int Askew(int most) => RandomHelper.Random(-most, most);
}
