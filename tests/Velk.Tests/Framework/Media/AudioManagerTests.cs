using Engine.Audio;
using GameFramework;
using Velk.Sdk;
using GameEvents = GameFramework.GlobalEventType;

namespace Velk.Tests.Framework.Media;

/// <summary>The framework's sounds: each clip of these tests is five seconds long, and a frame takes a tenth.</summary>
public sealed class AudioManagerTests : GameTest
{
    private const int Knock = 1001, Song = 2001, Hum = 3, Wave = 4, Cut = 5, Quiet = 6, Lost = 7, Odd = 8;

    private readonly List<string> told = [];
    private readonly Pool pool = new();

    public AudioManagerTests()
    {
        Game.Assets.AddResource("Audio/Once/Knock", new AudioClip(new short[500], 100, 1));
        Game.Assets.AddResource("Audio/Music/Song", new AudioClip(new short[500], 100, 1));
        AppSetting.MineGameName = "Club";
        AppSetting.EPlatformType = EReleasePlatform.RPWebGL_DY;
        ORVSDKManager.Instance.otherPlatformSdk = pool;
        (int Id, AudioActionType Kind, string Path, int End, float Volume, VoiceType Voice)[] rows =
        [
            (Knock, AudioActionType.Once, "Audio/Once/Knock.wav", 0, 0, VoiceType.Sound), (Song, AudioActionType.Loop, "Audio/Music/Song.mp3", 0, 1, VoiceType.Music),
            (Hum, AudioActionType.Fade, "Audio/Music/Song", 0, 0.5f, VoiceType.Sound), (Wave, AudioActionType.LoopFade, "Audio/Music/Song", 0, 1, VoiceType.Sound),
            (Cut, AudioActionType.Fade, "Audio/Music/Song", 3, 1, VoiceType.Sound), (Quiet, AudioActionType.Once, "Audio/Music/Song", 9, 1, VoiceType.Sound),
            (Lost, AudioActionType.Once, "Audio/Music/Lost", 0, 1, VoiceType.Sound), (Odd, 0, "Audio/Music/Song", 0, 1, VoiceType.Sound),
        ];
        Sounds.InitAudioManager([.. rows.Select(static row => new AudioData
        {
            id = row.Id, Atype = 1, Ptype = (int)row.Kind, ResPath = row.Path, EndTime = row.End, Vol = row.Volume, VoiceType = row.Voice,
        })]);
        Game.Audio.Played += source => told.Add("play " + source.Object.Name.Split('_')[0]);
        MsgDispatcher.AddEventListener(GameEvents.AudioPlayEnd, _ => told.Add("end"));
        Log.Clear();
    }

    private static AudioManager Sounds => AudioManager.Instance;

    private IEnumerable<float> Volumes => Game.Audio.Sounding.Select(static source => MathF.Round(source.Volume, 2));

    private void Wait(float seconds) => Play((int)MathF.Round(seconds * 10), 0.1f);

    private string TakeTold()
    {
        string all = string.Join(", ", told);
        told.Clear();
        return all;
    }

    [Fact]
    public void Short_sounds_are_handed_to_the_device_which_then_plays_them()
    {
        Assert.Equal(["preload Desktop/Club/audio/once/Knock.wav,"], pool.Calls);
        Assert.Equal(("Desktop/Club/audio/once/Knock.wav", ""), (Sounds.GetAndroidAudioID(Knock), Sounds.GetAndroidAudioID(Song)));
        pool.Calls.Clear();
        AudioCompositeBase node = Sounds.CreateNode(AudioCompositeType.Parallel)!;
        node.Play([Knock]);
        Assert.Equal([0], Volumes);
        Sounds.SetMusicGameVolume(VoiceType.Music, 0.5f);
        Sounds.SetMusicGameVolume(VoiceType.Sound, 0.25f);
        Assert.Equal([0], Volumes);
        Wait(5.2f);
        Assert.Equal(["play Desktop/Club/audio/once/Knock.wav 1", "volume 0.25", "stop 7"], pool.Calls);
        Assert.Equal("play once, end", TakeTold());
    }

    [Fact]
    public void A_sound_rises_and_falls_and_ends_with_its_clip_or_before()
    {
        Sounds.CreateNode(AudioCompositeType.Parallel)!.Play([Hum, Cut]);
        Wait(0.5f);
        Assert.Equal([0.25f, 0.5f], Volumes.Order());
        Wait(1);
        Assert.Equal([0.5f, 1], Volumes.Order());
        Wait(1.1f);
        Assert.InRange(Volumes.Max(), 0.4f, 0.6f);
        Wait(0.6f);
        Assert.Equal([0.5f], Volumes);
        Sounds.SetGameVolume(0.5f);
        Assert.Equal([0.25f], Volumes);
        Wait(2);
        Assert.Empty(Game.Audio.Sounding);
        Assert.Equal("play fade, play fade, end, end", TakeTold());
    }

    [Fact]
    public void An_endless_sound_dips_where_it_begins_anew_and_falls_when_it_is_stopped()
    {
        AudioCompositeBase node = Sounds.CreateNode(AudioCompositeType.Parallel)!;
        node.Play([Wave]);
        Wait(3);
        Assert.Equal([1], Volumes);
        Wait(2);
        Assert.InRange(Volumes.Single(), 0, 0.15f);
        Wait(1.5f);
        Assert.Equal([1], Volumes);
        node.Stop((int)VoiceType.Music);
        node.Stop((int)VoiceType.Sound);
        Wait(0.5f);
        Assert.InRange(Volumes.Single(), 0.4f, 0.6f);
        Wait(0.7f);
        Assert.Equal("play loopFade, end", TakeTold());
    }

    [Fact]
    public void Parallel_sounds_are_stopped_one_by_one_or_by_their_voice()
    {
        AudioCompositeBase node = Sounds.CreateNode(AudioCompositeType.Parallel)!;
        int[] sounds = node.Play([Quiet, Quiet, Song])!;
        Assert.Equal(3, sounds.Distinct().Count());
        node.Pause(true);
        Wait(20);
        Assert.Equal("play once, play once, play loop", TakeTold());
        node.Pause(false);
        node.StopByGUID(sounds[0]);
        Assert.Equal(2, Game.Audio.Sounding.Count);
        node.Stop((int)VoiceType.Sound);
        Assert.StartsWith("loop", Game.Audio.Sounding.Single().Name);
        Assert.Null(node.Play([]));
        Assert.Equal([0], node.Play([Odd])!);
    }

    [Fact]
    public void A_sequence_goes_past_what_is_missing_and_plays_endless_sounds_once()
    {
        AudioCompositeBase node = Sounds.CreateNode(AudioCompositeType.Sequence)!;
        node.Play([Lost, Song, 99, Quiet, Quiet]);
        Assert.Equal("end, play once", TakeTold());
        Wait(5.2f);
        Assert.Equal("end, end, play once", TakeTold());
        Assert.Equal(2, Log.Count(static line => line.Contains("The sound 7 has no file") || line.Contains("There is no sound 99.")));
        Sounds.DestroyNode(node.GetNodeId());
        Assert.Equal("end", TakeTold());
        node.Play([Quiet]);
        Wait(1);
        Assert.Empty(Game.Audio.Sounding);
    }

    [Fact]
    public void Of_single_sounds_only_the_newest_waits_for_the_present_one()
    {
        AudioCompositeBase node = Sounds.CreateNode(AudioCompositeType.Single)!;
        node.Play([Quiet]);
        node.Play([Hum]);
        Assert.Equal("play once, end, play fade", TakeTold());
        Wait(2);
        node.Play([Song]);
        Wait(0.5f);
        Assert.Equal("", TakeTold());
        node.Play([Quiet]); // the old one is cut off then, and the one that waited never heard
        Assert.Equal("play once", TakeTold());
    }

    [Fact]
    public void Widgets_and_things_in_the_world_play_through_nodes_of_their_own()
    {
        Assert.Null(UIAudioManager.Instance.Play(AudioCompositeType.Single, [Song]));
        int[] sounds = UIAudioManager.Instance.Play(AudioCompositeType.Parallel, [Quiet, Quiet])!;
        UIAudioManager.Instance.StopParallelAudioByGUID(sounds[0]);
        UIAudioManager.Instance.PauseAll(true);
        Assert.All(Game.Audio.Sounding, static source => Assert.False(source.IsPlaying));
        UIAudioManager.Instance.StopAll();
        Assert.Empty(Game.Audio.Sounding);

        var bell = new SceneObject("Bell");
        SceneAudioManager.Instance.Play(AudioCompositeType.Sequence, bell, [Quiet]);
        SceneAudioManager.Instance.Play(AudioCompositeType.Parallel, null, [Quiet]);
        SceneAudioManager.Instance.Play(AudioCompositeType.Parallel, bell, [Quiet]);
        Assert.Equal(bell.Transform, Assert.Single(Game.Audio.Sounding).Transform.Parent);
        Sounds.Destroy();
        Play(1);
        Assert.Empty(Game.Audio.Sounding);
        Assert.Null(Game.Scenes.Find("AudioRoot"));
    }

    private sealed class Pool : ISDK
    {
        public List<string> Calls { get; } = [];

        public override void PreloadEffect(string path) => Calls.Add("preload " + path);

        public override int PlayEffect(string path, bool isLoop, float pitch, float pan, float gain)
        {
            Calls.Add($"play {path} {gain}");
            return 7;
        }

        public override void StopEffect(int soundId) => Calls.Add($"stop {soundId}");

        public override void SetEffectsVolume(float volume) => Calls.Add($"volume {volume}");
    }
}
