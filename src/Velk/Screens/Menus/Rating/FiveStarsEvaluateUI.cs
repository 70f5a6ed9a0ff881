using System.Collections;
using Engine.Animation;
using Engine.UI;
using GameFramework;
using Velk.Sdk;

namespace NewVelk.UI.MainMenu;

/// <summary>Lets the player choose his stars; opened with true, it shows the cue that they earned him.</summary>
public sealed class FiveStarsEvaluateUI : BaseUI
{
    private const float SecondsBetweenStars = 0.15f, SecondsToLook = 1.5f, SecondsOfReward = 6;

    private readonly List<SceneObject> litStars = [];
    private Button btnClose = null!, btnGet = null!;
    private LayoutRect starBG = null!;
    private SceneObject levelBG = null!;
    private Routine? running;
    private bool hasChosen;

    public FiveStarsEvaluateUI() => UINode = EUINode.UIStory;

    /// <summary>Who closes the screen before his stars are lit has not rated.</summary>
    public override void Dispose()
    {
        running?.Stop();
        base.Dispose();
    }

    protected override void InitializeComponent()
    {
        (btnClose, btnGet) = (Get<Button>("btnClose"), Get<Button>("btnGet"));
        (starBG, levelBG) = (Get<LayoutRect>("StarBG"), Get("LevelBG"));
    }

    protected override void OnBound()
    {
        btnClose.AddClick(CloseSelf);
        btnClose.Object.Active = true;
        foreach (Transform star in starBG.Children)
        {
            SceneObject lit = star.Children[0].Object;
            lit.Active = false;
            star.Object.AddClick(OnStarClick, litStars.Count);
            litStars.Add(lit);
        }
        if (GetArg<bool>()) Run(ShowAnim());
    }

    private void Run(IEnumerator steps) => running = UpdateManager.Instance.StartRoutine(steps);

    private void OnStarClick(int index)
    {
        if (hasChosen) return;
        hasChosen = true;
        Run(Choose(index + 1));
    }

    private IEnumerator Choose(int stars)
    {
        foreach (SceneObject star in litStars.Take(stars))
        {
            yield return Wait.Seconds(SecondsBetweenStars);
            star.Active = true;
        }
        yield return Wait.Seconds(SecondsToLook);
        AppUserManager.Instance.DriveEvaluateUserChoise(stars);
    }

    /// <summary>The box opens over what was the question.</summary>
    private IEnumerator ShowAnim()
    {
        hasChosen = true;
        foreach (SceneObject star in litStars) star.Active = true;
        btnClose.Object.Active = false;
        levelBG.Active = true;
        AudioControl.I.Play(AudioDefine.BoxOpen);
        gameObject.Need<ClipPlayer>().CrossFade("EvaluateBoxOpen");
        yield return Wait.Seconds(SecondsOfReward);
        btnGet.Object.Active = true;
        btnGet.AddClick(CloseSelf);
    }
}
