using GameFramework;

namespace Velk.Tests.Framework;

public sealed class UpdateManagerTests : GameTest
{
    private readonly List<string> ran = [];

    [Fact]
    public void Handles_run_in_their_order_and_one_may_remove_itself()
    {
        int own = 0;
        own = UpdateManager.AddHandle(() =>
        {
            ran.Add("once");
            UpdateManager.RemoveHandleById(own);
            UpdateManager.AddHandle(A);
        });
        UpdateManager.AddHandle(B);
        UpdateManager.AddForceHandle(A);
        Assert.Equal("a once b|a b a", Ran(2));
    }

    [Fact]
    public void Each_registration_is_removed_for_itself()
    {
        int[] ids = [UpdateManager.AddHandle(A), UpdateManager.AddHandle(A), UpdateManager.AddFixedHandle(A)];
        Assert.Equal([1, 2, 3], ids);
        UpdateManager.RemoveHandleById(2);
        Assert.Equal("a a", Ran(1, 0.02f));
        UpdateManager.RemoveHandleById(1);
        Assert.Equal("a", Ran(1, 0.02f));
        UpdateManager.RemoveHandleById(3);
        UpdateManager.RemoveHandleById(3);
        Assert.Equal("a|", Ran(2, 0.02f)); // the fixed step comes before the frame that removes it
        Assert.Equal(4, UpdateManager.AddHandle(B));
    }

    [Fact]
    public void A_callback_is_removed_from_frames_and_fixed_steps()
    {
        UpdateManager.AddHandle(A);
        UpdateManager.AddFixedHandle(A);
        UpdateManager.AddHandle(A);
        UpdateManager.RemoveHandle(A);
        Ran(1);
        Assert.Equal("a", Ran(1, 0.02f));
    }

    [Fact]
    public void Removals_wait_for_the_end_of_a_pause_and_come_before_the_next_handle()
    {
        int id = UpdateManager.AddHandle(A);
        UpdateManager.AddHandle(B);
        UpdateManager.Instance.isPause = true;
        UpdateManager.RemoveHandleById(id);
        Assert.Equal("|", Ran(2));
        UpdateManager.Instance.isPause = false;
        Assert.Equal("b", Ran(1));
    }

    [Fact]
    public void The_host_outlives_scenes_and_comes_back_after_its_end()
    {
        UpdateManager.AddHandle(A);
        Game.Scenes.Register("next", () => { });
        Game.Scenes.Load("next");
        Assert.Equal("a", Ran(1));
        UpdateManager.Instance.Object.Destroy();
        Assert.Equal(1, UpdateManager.AddHandle(B));
        Assert.Equal("b", Ran(1));
        UpdateManager.AddUpdateData(1, "b", "B");
        UpdateManager.AddUpdateData(1, "c", "C");
        Assert.EndsWith("重复添加：1", Assert.Single(Log));
    }

    private void A() => ran.Add("a");

    private void B() => ran.Add("b");

    /// <summary>What ran in each frame.</summary>
    private string Ran(int frames, float seconds = 0)
    {
        var lines = new List<string>();
        for (int i = 0; i < frames; i++)
        {
            ran.Clear();
            Game.Step(seconds);
            lines.Add(string.Join(' ', ran));
        }
        return string.Join('|', lines);
    }
}
