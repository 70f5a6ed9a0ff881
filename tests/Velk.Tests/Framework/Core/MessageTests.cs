using GameFramework;

namespace Velk.Tests.Framework;

public sealed class MessageTests : GameTest
{
    private readonly List<string> heard = [];

    [Fact]
    public void Listeners_hear_in_their_order_and_changes_count_from_the_next_message_on()
    {
        MsgDispatcher.AddEventListener("m", First);
        MsgDispatcher.AddEventListener("m", Changing);
        MsgDispatcher.AddEventListener("m", Last);
        MsgDispatcher.SendMessage("m");
        MsgDispatcher.SendMessage("m");
        Assert.Equal(["first", "changing", "last", "first", "changing", "first"], heard);

        void Changing(object[] args)
        {
            heard.Add("changing");
            if (heard.Count > 2) return;
            MsgDispatcher.RemoveEventListener("m", Last);
            MsgDispatcher.AddEventListener("m", First);
        }
    }

    [Fact]
    public void A_listener_that_came_twice_goes_once()
    {
        MsgDispatcher.AddEventListener("m", First);
        MsgDispatcher.AddEventListener("m", Last);
        MsgDispatcher.AddEventListener("m", First);
        MsgDispatcher.RemoveEventListener("m", First);
        MsgDispatcher.RemoveEventListener("other", First);
        MsgDispatcher.SendMessage("m");
        Assert.Equal(["first", "last"], heard);
        MsgDispatcher.RemoveEventListener("m", First);
        MsgDispatcher.RemoveEventListener("m", Last);
        Assert.False(MsgDispatcher.HasEventListener("m"));
    }

    [Fact]
    public void Arguments_arrive_as_they_were_sent()
    {
        var arrived = new List<object[]?>();
        MsgDispatcher.AddEventListener("m", arrived.Add);
        object[] sent = [1, "two"];
        MsgDispatcher.SendMessage("m", sent);
        MsgDispatcher.SendMessage("m");
        MsgDispatcher.SendMessageGetKey("m", sent);
        Assert.Same(sent, arrived[0]);
        Assert.Null(arrived[1]);
        Assert.Equal([1, "two", "m"], arrived[2]!);
    }

    [Fact]
    public void An_error_reaches_the_sender_and_a_clearing_ends_after_the_present_message()
    {
        MsgDispatcher.AddEventListener("bad", _ => throw new InvalidOperationException());
        MsgDispatcher.AddEventListener("bad", Last);
        Assert.Throws<InvalidOperationException>(() => MsgDispatcher.SendMessage("bad"));
        MsgDispatcher.AddEventListener("end", _ => MsgDispatcher.ClearEvent());
        MsgDispatcher.AddEventListener("end", Last);
        MsgDispatcher.SendMessage("end");
        MsgDispatcher.SendMessage("end");
        Assert.Equal(["last"], heard);
        Assert.False(MsgDispatcher.HasEventListener("bad"));
    }

    [Fact]
    public void A_message_to_twenty_listeners_allocates_nothing()
    {
        int calls = 0;
        for (int i = 0; i < 20; i++) MsgDispatcher.AddEventListener("m", _ => calls++);
        object[] args = [1];
        Assert.Equal(0, Allocated(() => MsgDispatcher.SendMessage("m", args)));
        Assert.Equal(80, calls);
    }

    private void First(object[] args) => heard.Add("first");

    private void Last(object[] args) => heard.Add("last");
}
