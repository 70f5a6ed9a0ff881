using Engine.Animation;
using Engine.Assets;
using Engine.Audio;
using Engine.Rendering;
using Engine.Templates;
using Engine.Text;
using GameFramework;

namespace NewVelk;

/// <summary>The pages that the debugger always has.</summary>
internal static class BuiltinPages
{
    /// <summary>By their paths, in the order of their tabs.</summary>
    public static (string Path, IDebuggerWindow Page)[] Create(SettingsWindow settings) =>
    [
        ("Information/System", new SystemInformationWindow()),
        ("Information/Environment", new EnvironmentInformationWindow()),
        ("Information/Screen", new ScreenInformationWindow()),
        ("Information/Graphics", new GraphicsInformationWindow()),
        ("Information/Input/Summary", new InputSummaryInformationWindow()),
        ("Information/Input/Touch", new InputTouchInformationWindow()),
        ("Information/Input/Location", new InputLocationInformationWindow()),
        ("Information/Input/Acceleration", new InputAccelerationInformationWindow()),
        ("Information/Input/Gyroscope", new InputGyroscopeInformationWindow()),
        ("Information/Input/Compass", new InputCompassInformationWindow()),
        ("Information/Other/Scene", new SceneInformationWindow()),
        ("Information/Other/Path", new PathInformationWindow()),
        ("Information/Other/Time", new TimeInformationWindow()),
        ("Information/Other/Quality", new QualityInformationWindow()),
        ("Information/Other/Web Player", new WebPlayerInformationWindow()),
        ("Profiler/Summary", new ProfilerInformationWindow()),
        ("Profiler/Memory/总览", new RuntimeMemorySummaryWindow()),
        ("Profiler/Memory/All", RuntimeMemoryInformationWindow.Of<Thing>()),
        ("Profiler/Memory/贴图", RuntimeMemoryInformationWindow.Of<Texture>()),
        ("Profiler/Memory/Mesh", RuntimeMemoryInformationWindow.Of<Mesh>()),
        ("Profiler/Memory/材质", RuntimeMemoryInformationWindow.Of<Material>()),
        ("Profiler/Memory/Shader", new RuntimeMemoryInformationWindow("Shader", static _ => false)), // they are names here
        ("Profiler/Memory/动画", RuntimeMemoryInformationWindow.Of<Clip>()),
        ("Profiler/Memory/音频", RuntimeMemoryInformationWindow.Of<AudioClip>()),
        ("Profiler/Memory/Font", RuntimeMemoryInformationWindow.Of<Font>()),
        ("Profiler/Memory/Text", RuntimeMemoryInformationWindow.Of<TextAsset>()),
        ("Profiler/Memory/序列化", RuntimeMemoryInformationWindow.Of<Template>()),
        ("Profiler/Reference Pool", new ReferencePoolInformationWindow()),
        ("Other/Settings", settings),
        ("Other/Operations", new OperationsWindow()),
    ];
}
