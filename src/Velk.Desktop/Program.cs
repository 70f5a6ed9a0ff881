using Engine;
using Engine.Desktop;
using Engine.Desktop.Text;
using Velk.Desktop;
using Velk.Desktop.Demo;

try
{
    Options options = Options.Read(args);
    return options.Shot == null ? Play(options) : TakePicture(options, options.Shot);
}
catch (Exception error) when (error is DisplayException or FormatException)
{
    Console.Error.WriteLine(error.Message);
    return 1;
}

static int Play(Options options)
{
    using var window = new GameWindow(new() { Title = "Velk" });
    using var typesetter = new Typesetter();
    using GameHost game = Start(new() { DataFolder = DataFolder(), Device = window.Device, Typesetter = typesetter, HasWorkers = true });
    window.Open(game);
    for (int frame = 0; frame != options.Frames && window.PlayFrame(); frame++) { }
    if (game.Failure == null) return 0;
    window.Tell(game.Failure);
    return 1;
}

static int TakePicture(Options options, string file)
{
    using var typesetter = new Typesetter();
    using GameHost game = Start(new() { Typesetter = typesetter });
    for (int frame = 1; frame < options.Frames; frame++) game.Step();
    Snapshot.Take(game, options.Width, options.Height, ProgramFiles.Backdrop).Save(file);
    return 0;
}

static GameHost Start(GameSettings settings)
{
    var game = new GameHost(settings);
    game.Logged += Print;
    DemoTable.Build(game);
    return game;
}

static void Print(LogLine line)
{
    bool isBad = line.Kind is LogKind.Error or LogKind.Assert or LogKind.Exception;
    (isBad ? Console.Error : Console.Out).WriteLine(isBad ? $"{line.Kind}: {line.Text}\n{line.Trace}" : line.Text);
}

static string DataFolder() =>
    Environment.GetEnvironmentVariable("VELK_DATA") is { Length: > 0 } named
        ? named
        : Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "Velk");
