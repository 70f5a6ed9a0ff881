using Engine.Desktop;
using Engine.Desktop.Text;
using Engine.Testing;
using GameFramework;
using Velk.Tests.Game;

namespace Velk.Tests.Framework.UI;

/// <summary>A game that is ready to show screens: its own, and those whose templates a test adds.</summary>
public abstract class ScreenTest : ContentTest
{
    protected const string Empty = "<rect stretch=\"all\"/>";

    private readonly Typesetter? typesetter;

    /// <param name="hasLetters">Whether texts are really set, for pictures; else they are only measured.</param>
    protected ScreenTest(bool hasLetters = false) : this(hasLetters ? new Typesetter() : null) { }

    private ScreenTest(Typesetter? typesetter) : base(new(), typesetter)
    {
        this.typesetter = typesetter;
        Content.AddGame();
        Hand = new(Game) { FrameSeconds = 0.01f };
        foreach (string key in (string[])["GF_VisibleUI", "GF_LoadUIOver", "OpenUI", "CloseUI", "GF_UIButtonClick"])
            MsgDispatcher.AddEventListener(key, args => Told.Add(args is [_, bool visible] ? $"{key} {args[0].GetType().Name} {visible}" : $"{key} {args[0].GetType().Name}"));
    }

    protected static UIModule UI => GameFrameEntry.GetModule<UIModule>();

    protected Hand Hand { get; }

    /// <summary>What screens did and what was said about them, in its order.</summary>
    protected List<string> Told { get; } = [];

    public override void Dispose()
    {
        base.Dispose();
        typesetter?.Dispose();
    }

    /// <summary>Adds the template of a screen class of these tests.</summary>
    protected void Add<T>(string xml = Empty) where T : BaseUI => Content.AddTemplate("UI/UI/" + typeof(T).Name, xml);

    /// <param name="adjust">Gets the canvas before anything stands on it.</param>
    protected void Begin(Action<SceneObject>? adjust = null)
    {
        base.Begin();
        SceneObject? canvas = Await(() => GameFrameEntry.GetModule<AssetbundleModule>().LoadPrefab("UI/UICanvas"));
        adjust?.Invoke(canvas!);
        Play(1);
        bool isReady = false;
        GameFrameEntry.Initialize(UI, () => isReady = true);
        Play(10);
        Assert.True(isReady, string.Join('\n', Log));
        Log.Clear();
    }

    /// <summary>Shows a screen and waits until it is bound.</summary>
    protected T Open<T>(params object[] args) where T : BaseUI, new()
    {
        T screen = UI.Show<T>(args);
        Play(6);
        Assert.True(screen.gameObject.Exists(), string.Join('\n', Log));
        return screen;
    }

    /// <summary>Draws what the player sees now, and saves it where the environment variable PICTURES says.</summary>
    protected Snapshot TakePicture(string name, int width = 540, int height = 960)
    {
        Snapshot picture = Snapshot.Take(Game, width, height);
        if (Looks.Folder is { } folder) picture.Save(Path.Combine(folder, name + ".png"));
        return picture;
    }

    protected string[] TakeTold()
    {
        string[] told = [.. Told];
        Told.Clear();
        return told;
    }
}
