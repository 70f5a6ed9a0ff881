using System.Collections;
using GameFramework;
using NewVelk.PlayFunc;
using NewVelk.UI.MainMenu;

namespace NewVelk;

/// <summary>
/// Builds an eat-ball level when its scene stands: the table, the balls with their sizes, the cues. It tells of it by "LoadOver"
/// as soon as the screen round the table is open. In the scene it comes last, so that everybody hears that.
/// </summary>
public sealed class EBLoad : Behaviour
{
    private const float ballHeight = 0.2f, ShadowSize = 1.3f;
    private const string TemplatePrefix = "EB";

    /// <summary>These balls have numbers all over, so that small ones can be told apart however they roll.</summary>
    private static readonly Quaternion NumberToFront = Angles.Turn(-35.26f, 0, 0);

    private static readonly PerGame<EBLoad?> current = new();

    private Transform effectPool = null!;

    /// <summary>That of the table in play; null without one.</summary>
    public static EBLoad? instance => current.Value.OrNull();

    /// <summary>Where the table stands.</summary>
    public Vector3 CurTablePos { get; private set; }

    /// <summary>Holds the effects of the eater.</summary>
    public Transform GetEffectPool() => effectPool;

    protected override void OnWake()
    {
        if (SceneControl.I.IsOvertaken) return;
        GameConstPlus.ShadowSize = ShadowSize;
        SceneControl.I.Shoot = false;
        current.Value = this;
        effectPool = TableParts.Need("EffectPool");
        bool isEdited = IfEdit.Edit(IfEdit.EditScene.EatBall);
        SceneConfig layout = isEdited ? EatBallSceneEdit.Level : SceneControl.I.GetEBSceneConfig(SceneControl.I.GetSelectEBID());
        CurTablePos = TableParts.AddTable(layout.TableName)?.Transform.Position
            ?? throw new InvalidOperationException($"There is no table {layout.TableName} for the eat-ball level {layout.Id}.");
        BuildBalls(layout, TableParts.Need("BallPool"));
        TableParts.AddCues(CurTablePos, TableParts.Need("CuePool"));
        if (isEdited) Object.Add<EatBallSceneEdit>();
        else StartRoutine(OpenScreen(layout));
    }

    private static IEnumerator OpenScreen(SceneConfig layout)
    {
        yield return GameModule.UI.Show<PlayUI>(GameMode.EatBall).AwaitIEnumerator();
        PlayFuncControl.I.InitStrategy(new EatBallStrategy(), ConfigMgr.Instance.dicPlayFunc.GetValueOrDefault(layout.PlayFunc));
        MsgDispatcher.SendMessage(GlobalEventType.LoadOver);
        if (CueControl.I.GetShowID() != 0 && !GuideControl.I.IsGuiding()) GameModule.UI.Show<CueSelectUI>();
    }

    private void BuildBalls(SceneConfig layout, Transform pool)
    {
        string[] numbers = LayoutText.Split(layout.BallNames);
        Vector3[] places = LayoutText.Positions(layout.BallPositions);
        for (int i = 0; i < numbers.Length; i++)
        {
            Vector3 place = OnTable(places[i]);
            string name = ConstData.BallPrefix + numbers[i];
            BallComponent ball = TableParts.AddBall(TemplatePrefix + name, int.Parse(numbers[i]), place, ConstData.LevelModelBall, pool, NumberToFront);
            if (i > 0) ball.Object.Name = name;
            ball.Object.Add<Eat>().SetSize(layout.StartSize);
            if (i == 1) SceneControl.I.SetFirstPos(ball.Transform.Position);
        }
        SceneControl.I.SetTargetPos(OnTable(LayoutText.Positions(layout.AimAtBallPos)[0]));
    }

    private Vector3 OnTable(Vector3 place) => new(place.X + CurTablePos.X, CurTablePos.Y + ballHeight, place.Z + CurTablePos.Z);
}
