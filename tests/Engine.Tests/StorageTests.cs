namespace Engine.Tests;

public sealed class StorageTests
{
    public enum Wood { Oak, Ash }

    public sealed class Cue
    {
        public int id = 7;
        public string Name = "";
        public Wood Wood;
        public float[] Marks = [];
        public string Secret => throw new InvalidOperationException("Only fields count.");
    }

    [Fact]
    public void Records_are_written_and_read_by_their_fields()
    {
        string text = RecordJson.Write(new Cue { Name = "白蜡\"", Wood = Wood.Ash, Marks = [0.5f] });
        Assert.Equal("""{"id":7,"Name":"白蜡\"","Wood":1,"Marks":[0.5]}""", text);
        Cue cue = RecordJson.Read<Cue>("""{"Wood":1,"other":{},"name":"no","Marks":null}""")!;
        Assert.Equal((7, "", Wood.Ash, 0), (cue.id, cue.Name, cue.Wood, cue.Marks.Length));
    }

    [Fact]
    public void Threads_that_ask_a_game_together_find_the_same_values()
    {
        using var game = new GameHost();
        var values = Enumerable.Range(0, 200).Select(_ => new PerGame<object>(() =>
        {
            Thread.Yield();
            return new object();
        })).ToArray();
        object[][] found = new object[8][];
        Thread[] threads = [.. Enumerable.Range(0, found.Length).Select(i => new Thread(() => found[i] = Array.ConvertAll(values, value => value.Value)))];
        foreach (Thread thread in threads) thread.Start();
        foreach (Thread thread in threads) thread.Join();
        Assert.All(found, one => Assert.Equal(found[0], one));
        Assert.DoesNotContain(null, found[0]);
    }

    [Fact]
    public void A_value_that_asks_for_itself_while_being_made_finds_none()
    {
        using var game = new GameHost();
        PerGame<string?> value = null!;
        value = new(() => "made, " + (value.Value ?? "nothing") + " before");
        Assert.Equal("made, nothing before", value.Value);
    }
}
