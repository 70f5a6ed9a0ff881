using Engine.UI;
using GameFramework;

namespace NewVelk.UI.MainMenu;

/// <summary>How cues are shown on every screen about them.</summary>
internal static class CueLooks
{
    private const string Picture = "CueUI/";

    /// <summary>Shows the small picture of a cue on the ground of its quality.</summary>
    public static void ShowCard(CueConfig cue, Image picture, Image quality, Image ground)
    {
        picture.SetSprite($"{cue.id}", UIAtlas.CueIcon);
        ground.SetSprite($"CueCard{cue.Quality}", UIAtlas.PublickBK);
        ShowQuality(cue, quality);
    }

    public static void ShowQuality(CueConfig cue, Image quality) => quality.SetSprite($"CueIcon{cue.Quality}", UIAtlas.PublickIcon);

    /// <summary>How many of a cue's pieces the player has, and how many it takes.</summary>
    public static string Count(int pieces, CueConfig cue) => $"<color=#8FFF68>{pieces}</color>/{cue.UnlockPiece}";

    /// <summary>Puts a cue in its full size on a screen. One that cannot be loaded comes as null, so that nobody waits for it in vain.</summary>
    public static void Load(int id, Transform parent, Action<SceneObject?> show)
    {
        AssetRoad.LoadTemplate($"Prefabs/{Picture}{id}", info => Place(info.Instantiate()));

        void Place(SceneObject? cue)
        {
            if (parent.Object.Exists()) cue?.Transform.SetParent(parent, keepWorldPose: false);
            else cue?.Destroy();
            show(cue);
        }
    }
}
