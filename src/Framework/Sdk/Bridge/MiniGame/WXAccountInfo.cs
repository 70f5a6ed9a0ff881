namespace Velk.Sdk;

/// <summary>What the platform knows of the mini-game itself, and of the plug-in through which it runs.</summary>
public sealed class WXAccountInfo
{
    public MiniProgram miniProgram = new();
    public Plugin plugin = new();

    public sealed class MiniProgram
    {
        public string appId = "";
        public WXEnvVersion envVersion;
        public string version = "";
    }

    public sealed class Plugin
    {
        public string appId = "";
        public string version = "";
    }
}
