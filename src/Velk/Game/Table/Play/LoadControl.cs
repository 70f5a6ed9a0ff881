/*
 * Sets up a normal level in one pass when the scene object wakes. OnWake finds the scene's roots
 * and calls LoadStageMap, which places the table, then the balls, then the cues, and finally
 * starts a routine that opens the screens. The order matters: LoadTable sets CurTablePos, from
 * which the balls and cues take their places. The balls are handed to SceneControl and the cues to
 * CueControl, which the rest of the game asks for them.
 */
using System.Collections;
using Engine.Rendering;
using GameFramework;
using NewVelk.PlayFunc;
using NewVelk.UI.MainMenu;

namespace NewVelk;

/// <summary>
/// Builds a normal level when its scene stands: the table, the balls, the cues. It tells of it by "LoadOver" as soon as the
/// screens round the table are open. In the scene it comes last, so that everybody hears that.
/// </summary>
public sealed class LoadControl : Behaviour
{
    private const float ballHeight = 0.2f;

    /// <summary>Balls lie pressed into the cloth by so much.</summary>
    private const float Sunk = 0.001f;

    private const float CueHeight = 0.52f, ShadowSize = 1.3f;
    private const string CueBall = "WhiteBall", BallPrefix = "Mirobek_taiqiu_";

    private static readonly PerGame<LoadControl?> current = new();

    private Transform ballPool = null!, tableRoot = null!, cuePool = null!;
    private SpriteRenderer tableSprite = null!;
    /// <summary>
    /// Stays null when the layout's table has no row or its prefab does not load.
    /// </summary>
    private SceneObject? tableObject;

    /// <summary>The last one; null before the first level.</summary>
    public static LoadControl? instance => current.Value;

    /// <summary>Where the table stands.</summary>
    public Vector3 CurTablePos { get; private set; }

    /// <summary>Gives the table back.</summary>
    public void RecycleTable()
    {
        // The table goes back under its object name, so that name must not be changed while it is
        // in use.
        if (tableObject.Exists()) AssetControl.I.RecyclePrefab(tableObject, tableObject.Name);
    }

    protected override void OnWake()
    {
        GameConstPlus.ShadowSize = ShadowSize;
        SceneControl.I.Shoot = false;
        current.Value = this;
        ballPool = Need("BallPool");
        tableRoot = Need("Enviroment/Table");
        cuePool = Need("CuePool");
        tableSprite = Need("TableBG").Object.Need<SpriteRenderer>();
        LoadStageMap();

        // Stops the loading with the missing path in the message, rather than failing later on a
        // null root.
        Transform Need(string path) =>
            Game.Scenes.Find(path)?.Transform ?? throw new InvalidOperationException($"The scene has no {path}.");
    }

    private void LoadStageMap()
    {
        SceneConfig layout = SceneControl.I.GetSceneConfig(SceneControl.I.GetSelectID(), allowSnapshot: true);
        // In this edit mode no table or balls are built, so CurTablePos stays at zero and the cues
        // are placed around the origin.
        if (!IfEdit.Edit(IfEdit.EditScene.EatBall))
        {
            LoadTable(layout);
            BuildBalls(layout);
        }
        LoadCues();
        StartRoutine(OpenScreens(layout));
    }

    private IEnumerator OpenScreens(SceneConfig layout)
    {
        // All three screens are asked for before the first wait, so they can load side by side;
        // the loop ends when the slowest is there.
        BaseUI[] screens = [GameModule.UI.Show<PlayUI>(), GameModule.UI.Show<PropUI>(), GameModule.UI.Show<ComboUI>()];
        foreach (BaseUI screen in screens) yield return screen.AwaitIEnumerator();
        // The strategy is set before LoadOver goes out, so that listeners already find it.
        PlayFuncControl.I.InitStrategy(new NormalStrategy(), ConfigMgr.Instance.dicPlayFunc.GetValueOrDefault(layout.PlayFunc));
        MsgDispatcher.SendMessage(GlobalEventType.LoadOver);
        if (CueControl.I.GetShowID() != 0) GameModule.UI.Show<CueSelectUI>();
    }

    private void LoadTable(SceneConfig layout)
    {
        // Without a row for the table the method leaves early; the balls are still built, around
        // the unchanged CurTablePos.
        if (ConfigMgr.Instance.dicBallTable.GetValueOrDefault(layout.TableName ?? "") is not { } row) return;
        CurTablePos = LayoutText.Position(row.tablePos);
        GameConstPlus.TableHeight = CurTablePos.Y;
        ResLoadHelper.LoadTexture($"TableSprite/{row.TextureName}.png", OnTableTextureLoaded);
        tableSprite.Transform.LocalScale = LayoutText.Position(row.TteScale);
        tableSprite.Transform.Position = LayoutText.Position(row.TtePos);
        tableObject = AssetControl.I.LoadPrefab(layout.TableName!, CurTablePos, tableRoot);
        if (tableObject != null) tableObject.Transform.LocalScale = LayoutText.Position(row.tableScale);
    }

    private void OnTableTextureLoaded(ResourcesInfo info)
    {
        // The texture may arrive after the scene has gone, so the renderer is checked first.
        if (tableSprite.Exists()) tableSprite.Sprite = info.LoadSprite(0.5f, 0.5f);
    }

    private void BuildBalls(SceneConfig layout)
    {
        string[] numbers = LayoutText.Split(layout.BallNames);
        // Ready vectors win over the text. There must be at least one place for each number, as
        // both are read by the same index.
        Vector3[] places = layout.BallVec ?? LayoutText.Positions(layout.BallPositions);
        for (int i = 0; i < numbers.Length; i++)
        {
            string name = BallPrefix + numbers[i];
            // With the table at height 1, the ball's centre lies at 1 + 0.2 - 0.001 = 1.199.
            Vector3 place = OnTable(places[i]) - Vector3.UnitY * Sunk;
            SceneObject thing = AssetControl.I.LoadPrefab(name, place, ballPool)
                ?? throw new InvalidOperationException($"There is no ball {name}.");
            // The first entry becomes the cue ball by its position in the list, whatever its
            // number; BallNum likewise is the index and not the number in the name.
            thing.Name = i == 0 ? CueBall : name;
            // The scale is a diameter, hence twice the radius.
            thing.Transform.LocalScale = new(2 * ConstData.LevelModelBall);
            // One random number fills all three angles.
            thing.Transform.Rotation = Angles.Turn(new Vector3(RandomHelper.Random(0, 180)));
            BallComponent ball = thing.Need<BallComponent>();
            ball.BallNum = i;
            // Comes after the place, scale and rotation, because Refresh takes the present place
            // as the ball's own.
            ball.Refresh();
            if (i == 0) SceneControl.I.SetWhiteBall(ball);
            else SceneControl.I.AddBall(ball);
            if (i == 1) SceneControl.I.SetFirstPos(place);
        }
        // Only the first aim position counts, and the list must hold one. Unlike the balls, the
        // target is not sunk into the cloth.
        SceneControl.I.SetTargetPos(OnTable(LayoutText.Positions(layout.AimAtBallPos)[0]));
    }

    /// <summary>
    /// Moves a layout place to the table and replaces its height: with the table at (2, 1, 0),
    /// (0.5, 9, 0.3) becomes (2.5, 1.2, 0.3).
    /// </summary>
    private Vector3 OnTable(Vector3 place) => new(place.X + CurTablePos.X, CurTablePos.Y + ballHeight, place.Z + CurTablePos.Z);

    private void LoadCues()
    {
        int used = CueControl.I.GetUsingCueID();
        foreach (CueConfig row in ConfigMgr.Instance.dicCue.Values)
        {
            // A cue whose prefab does not load is left out, and the others still get built.
            if (AssetControl.I.LoadPrefab($"{row.id}", CurTablePos + Vector3.UnitY * CueHeight, cuePool) is not { } cue) continue;
            CueControl.I.AddCue(row.id, cue);
            if (row.id == used) CueControl.I.SetCurCue(cue);
            else cue.Active = false;
        }
        // The cue in use may be among those left out, so the shadow is asked for only if there is
        // a current cue.
        if (CueControl.I.GetCurCue() != null) CueControl.I.ShowShadow(used);
    }
}
