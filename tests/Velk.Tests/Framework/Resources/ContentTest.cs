using Engine.Text;
using GameFramework;

namespace Velk.Tests.Framework;

/// <summary>A game whose modules load from bundles that the test packs.</summary>
public abstract class ContentTest : GameTest
{
    private protected readonly PackedContent Content;

    private protected ContentTest(PackedContent content, ITypesetter? typesetter = null) : base(content.Folder, typesetter)
    {
        Content = content;
        AppSetting.MineGameName = PackedContent.Game;
    }

    protected ContentTest() : this(new()) { }

    protected ResourcesModule Resources => GameFrameEntry.GetModule<ResourcesModule>();

    public override void Dispose()
    {
        base.Dispose();
        Content.Dispose();
    }

    /// <summary>Writes what was packed, and brings the modules up as the game does.</summary>
    protected void Begin()
    {
        Content.Ship();
        GameFrameWorkMono.Init();
        bool isReady = false;
        GameFrameEntry.Initialize(GameFrameEntry.GetModule<VersionMondule>(), () =>
            GameFrameEntry.Initialize(GameFrameEntry.GetModule<AssetbundleModule>(), () =>
                GameFrameEntry.Initialize(Resources, () => isReady = true)));
        Play(12);
        Assert.True(isReady, string.Join('\n', Log));
        GameFrameEntry.Start();
        UpdateManager.AddHandle(() => GameFrameEntry.Update(Game.Clock.Delta, Game.Clock.RealDelta));
        Log.Clear();
    }

    /// <summary>Starts work that ends on a later frame, and plays until it has.</summary>
    protected T Await<T>(Func<Task<T>> work)
    {
        Task<T>? task = null;
        int handle = 0;
        handle = UpdateManager.AddHandle(() =>
        {
            task = work();
            UpdateManager.RemoveHandleById(handle);
        });
        for (int i = 0; i < 50 && task is not { IsCompleted: true }; i++) Game.Step(0.01f);
        Assert.True(task!.IsCompleted, "The work does not end.");
        return task.GetAwaiter().GetResult();
    }
}
