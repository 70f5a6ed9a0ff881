using Engine.Animation;
using Engine.UI;
using GameFramework;

namespace NewVelk.UI.MainMenu;

/// <summary>A cue in the list from which the player takes one during a game. The one in use hovers in the light.</summary>
public sealed class ChangeCueItem : BaseItem
{
    private const float FallSeconds = 2;

    private int cueId;
    private ClipPlayer cueGO = null!;
    private Toggle selectToggle = null!;

    public Action<ChangeCueItem>? onClick { get; set; }

    /// <summary>Whether this is the cue in use.</summary>
    public bool IsChosen => selectToggle.IsOn;

    /// <summary>A match remembers by itself which cue the player took.</summary>
    private static int UsingCue => (ConstData.GameMode == GameMode.EightBall
        ? EightBallControl.I.GetPlayer(Player.PlayerIndex.PlayerA)?.CueID
        : null) ?? CueControl.I.GetUsingCueID();

    public void SetData(int cueId)
    {
        this.cueId = cueId;
        CueLooks.ShowQuality(ConfigMgr.Instance.dicCue[cueId], Get<Image>("Quality"));
        ChangeCue([UsingCue]);
    }

    /// <summary>Where the cue lies.</summary>
    public Transform GetCueParentTrans() => cueGO.Transform;

    /// <summary>Shows whether this is the chosen cue.</summary>
    /// <param name="args">The id of that one.</param>
    public void ChangeCue(object[] args)
    {
        bool isChosen = cueId == (int)args[0];
        selectToggle.IsOn = isChosen;
        if (Get("Chosen").Active == isChosen) return;
        Get("Chosen").Active = isChosen;
        cueGO.CrossFade(isChosen ? "Rises" : "Lies", isChosen ? 0 : FallSeconds);
        if (isChosen) cueGO.Queue("Hovers");
    }

    /// <summary>The player takes this cue.</summary>
    public void ChooseEvent()
    {
        AudioControl.I.Play(AudioDefine.Click);
        CueControl.I.SetUsingCue(cueId);
        MsgDispatcher.SendMessage(GlobalEventType.SelectCue, cueId);
    }

    public override void Dispose()
    {
        MsgDispatcher.RemoveEventListener(GlobalEventType.SelectCue, ChangeCue);
        onClick = null;
    }

    protected override void InitializeComponent() => (cueGO, selectToggle) = (Get<ClipPlayer>("CueGO"), Get<Toggle>("SelectToggle"));

    protected override void OnBound()
    {
        MsgDispatcher.AddEventListener(GlobalEventType.SelectCue, ChangeCue);
        gameObject.AddClick(() => onClick?.Invoke(this));
        selectToggle.AddClick(ChooseEvent);
    }
}
