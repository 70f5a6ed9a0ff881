using System.Collections;
using Engine.Animation;
using Engine.UI;
using GameFramework;

namespace NewVelk.UI.MainMenu;

/// <summary>
/// The card of a cue with its pieces. New ones fly into it one by one, and are the player's when all are there, or as soon as
/// somebody cannot wait: see <see cref="FinishAdding"/>.
/// </summary>
public sealed class CueCardItem : BaseItem
{
    private const float FillSeconds = 0.4f, FlightSeconds = 0.15f, PushSeconds = 0.1f;
    private const float Way = 480, PushedSize = 0.92f;

    private CueConfig config = null!;
    private ClipPlayer mAni = null!;
    private Image progressBar = null!;
    private Label progressText = null!;
    private FlyCardItem? fly;
    private Routine? waiting;
    private Sequence? flight;
    private Vector3 ownSize;
    private double start;
    private int count;

    public Action<CueCardItem>? onClick { get; set; }

    /// <summary>Told when pieces have come and are recorded.</summary>
    public Action? onAdded { get; set; }

    /// <summary>Whether pieces are on their way.</summary>
    public bool Twenning { get; private set; }

    /// <summary>What the player has of the cue; all of it when it is his.</summary>
    private int Pieces => CueControl.I.IfUnlockCue(config.id) ? config.UnlockPiece : CueControl.I.GetCuePiece(config.id);

    public void SetData(int cueId)
    {
        config = ConfigMgr.Instance.dicCue[cueId];
        CueLooks.ShowCard(config, Get<Image>("CueIcon"), Get<Image>("Quality"), Get<Image>("QualityBg"));
        progressBar.Fill = ShowCount(Pieces);
    }

    /// <summary>Adds pieces, which a small card brings.</summary>
    /// <param name="flyCard">Null to do without one.</param>
    /// <param name="time">Game seconds until they begin to come.</param>
    public void NewAddPiece(FlyCardItem? flyCard, int count, float time)
    {
        FinishAdding();
        (fly, this.count, Twenning, start) = (flyCard, count, true, Host.Clock.Now + time);
        waiting = UpdateManager.Instance.StartRoutine(Add());
    }

    /// <inheritdoc cref="NewAddPiece"/>
    public void AddPiece(int count, float time) => NewAddPiece(null, count, time);

    /// <summary>Lets the pieces that are on their way begin to come after so many game seconds at most.</summary>
    public void Hurry(float time) => start = Math.Min(start, Host.Clock.Now + time);

    /// <summary>Gives the player the pieces that are on their way.</summary>
    public void FinishAdding()
    {
        if (!Twenning) return;
        StopAdding();
        progressBar.Fill = ShowCount(Pieces + count);
        Record();
    }

    /// <summary>Shows it in its place among others.</summary>
    public void ShowAt(Vector3 place, float size, float seconds)
    {
        gameObject.Active = true;
        mAni.SetSpeed("BoxUI_CardRoot", 0.8f);
        mAni.Play();
        transform.MoveLocalTo(place, seconds);
        transform.ScaleTo(size, seconds);
    }

    public override void Dispose()
    {
        StopAdding();
        base.Dispose();
        (onClick, onAdded) = (null, null);
    }

    protected override void InitializeComponent() =>
        (mAni, progressBar, progressText) = (gameObject.Need<ClipPlayer>(), Get<Image>("ProgressBar"), Get<Label>("ProgressText"));

    protected override void OnBound()
    {
        ownSize = transform.LocalScale;
        gameObject.AddClick(() => onClick?.Invoke(this));
    }

    private IEnumerator Add()
    {
        while (Host.Clock.Now < start) yield return null;
        mAni.Play();
        progressBar.FillTo(ShowCount(Pieces + count), count * FillSeconds);
        flight = new();
        if (fly != null)
        {
            fly.gameObject.Active = true;
            LayoutRect card = fly.rectTransform;
            Vector2 from = card.AnchoredPosition;
            flight.Append(card.MoveAnchoredTo(from + new Vector2(0, Way), FlightSeconds)).AppendCall(() => card.AnchoredPosition = from);
        }
        else flight.AppendPause(FlightSeconds);
        flight.Append(transform.ScaleTo(ownSize * PushedSize, PushSeconds)).AppendCall(() => transform.LocalScale = ownSize);
        flight.SetLoops(count).OnDone(Record);
    }

    private void StopAdding()
    {
        waiting?.Stop();
        flight?.Kill();
        if (!gameObject.Exists()) return;
        Tween.KillAll(progressBar.Object);
        transform.LocalScale = ownSize;
    }

    private void Record()
    {
        Twenning = false;
        fly?.Dispose();
        fly = null;
        CueControl.I.AddCuePiece(config.id, count);
        onAdded?.Invoke();
    }

    /// <returns>How much of the cue that is.</returns>
    private float ShowCount(int pieces)
    {
        pieces = Math.Min(pieces, config.UnlockPiece);
        progressText.Text = CueLooks.Count(pieces, config);
        return (float)pieces / config.UnlockPiece;
    }
}
