namespace Velk.Desktop.Tests;

public sealed class DataFolderTests : IDisposable
{
    private readonly string path = Directory.CreateTempSubdirectory("velk-").FullName;

    public void Dispose() => Directory.Delete(path, recursive: true);

    [Fact]
    public void One_game_at_a_time_plays_there()
    {
        using (var first = new DataFolder(path))
        using (var second = new DataFolder(path)) Assert.Equal((false, true), (first.IsTaken, second.IsTaken));
        using var next = new DataFolder(path);
        Assert.False(next.IsTaken);
    }

    [Fact]
    public void Where_nothing_can_be_written_one_can_still_play()
    {
        string file = Path.Combine(path, "file");
        File.WriteAllText(file, "");
        using var below = new DataFolder(Path.Combine(file, "data"));
        Assert.False(below.IsTaken);
    }
}
