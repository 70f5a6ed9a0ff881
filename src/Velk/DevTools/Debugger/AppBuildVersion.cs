using GameFramework;

namespace NewVelk;

/// <summary>The number by which testers tell builds apart.</summary>
public static class AppBuildVersion
{
    public const string m_AppBuildTestApkVer = "2401081024";

    /// <summary>To be called before the first scene, which shows it.</summary>
    public static void ShowAppBuildVersion()
    {
        AppSetting.appBuildTestApkVer = m_AppBuildTestApkVer;
        Log.Info("App打包版本：" + m_AppBuildTestApkVer);
    }
}
