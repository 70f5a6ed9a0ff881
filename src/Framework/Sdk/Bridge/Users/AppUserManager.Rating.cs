using Engine.Templates;
using GameFramework;
using static Velk.Sdk.SdkDefine.EvaluateDefine;

namespace Velk.Sdk;

// Whether it is a good moment to ask for a rating, and how.
public sealed partial class AppUserManager
{
    private const int AlreadyDone = 1;
    private const int Organic = 0;
    private const int Unknown = -1;

    private float FirstEvaluateTimes;

    private enum Prompt { None, Ordinary, WithReward }

    /// <summary>Asks for a rating with something in return.</summary>
    public IDriveEvaluateProcedure? driveEvaluate;

    private static string WantedKind => AppInfoManager.Instance.GetOnlineConfigParams("pingjia2020") ?? "";

    /// <param name="times">How long the program must run before the player is asked, as the device counts it.</param>
    public void SetFirstEvaluateTimes(float times) => FirstEvaluateTimes = times;

    public void SetDriveEvaluateProcedure(IDriveEvaluateProcedure procedure) => driveEvaluate = procedure;

    /// <summary>The player chose his stars, where he gets something for it.</summary>
    public void DriveEvaluateUserChoise(int stars)
    {
        if (driveEvaluate == null) CLog.SDKLog("激励评价流程未赋值，请调用:SetDriveEvaluateProcedure");
        else driveEvaluate.OnUserChoice(stars);
    }

    /// <summary>Whether it is a good moment to ask for a rating. Where the player gets something for it, he is asked at once.</summary>
    public bool IsCanShowEvaluate() => ChoosePrompt() != Prompt.None;

    /// <summary>Asks for a rating, if it is a good moment.</summary>
    /// <param name="onClosed">Called when the usual screen closes.</param>
    /// <returns>Whether the player is asked.</returns>
    public bool ShowEvaluate_M(Action? onClosed) => ShowEvaluate(() => Show(BuildOwnScreen(), onClosed));

    /// <param name="group">Whose screen is shown.</param>
    /// <inheritdoc cref="ShowEvaluate_M(Action?)"/>
    public bool ShowEvaluate_M(DomainGroup group, Action? onClosed) => ShowEvaluate(() =>
    {
        if (Game.Assets.Resource<Template>("Evaluate" + group) is { } template) return Show(template.Build(), onClosed);
        CLog.Warning($"显示评价失败：请导入对应域名[{group}]的相应评价资源");
        return false;
    });

    /// <param name="screen">What is shown.</param>
    /// <inheritdoc cref="ShowEvaluate_M(Action?)"/>
    public bool ShowEvaluate_M(SceneObject screen, Action? onClosed) => ShowEvaluate(() => Show(screen, onClosed));

    /// <param name="show">Shows the usual screen; where the player gets something for it, he has another one already.</param>
    private bool ShowEvaluate(Func<bool> show) => ChoosePrompt() switch
    {
        Prompt.None => false,
        Prompt.Ordinary => show(),
        _ => true,
    };

    private static bool Show(SceneObject? screen, Action? onClosed)
    {
        EvaluateUI.Show(WantedKind, screen, onClosed);
        return true;
    }

    /// <summary>The screen that this build brings along, if any.</summary>
    private SceneObject? BuildOwnScreen()
    {
        var own = Game.Assets.Resource<ResourceCollection>(nameof(ResourceCollection));
        if (own is not { Evaluate: { } template, domainGroup: not DomainGroup.None }) return null;
        CLog.SDKLog($"评价采取域名[{own.domainGroup}]的资源[{template}]");
        return template.Build();
    }

    private Prompt ChoosePrompt()
    {
        string kind = WantedKind;
        if (SDKToolManager.Instance.GetNetworkingStateStatic() == 0) return Refuse("显示评价失败----网络未打开");
        if (GlobalData.IsShowEvaluate == AlreadyDone) return Refuse("显示评价失败----已经弹出了评价");
        GlobalData.CheckNewDay();
        if (GlobalData.LastShowEvaluateUIDay >= GlobalData.Day) return Refuse("显示评价失败----今天已经弹出了评价了");
        if (!SDKExtension.IsOpen(SDKOpenFunction.ShowEvaluate, false)) return Refuse("显示评价失败----评价开关被关闭");
        if (kind == EvaluateType0) return Refuse("显示评价失败----pingjia2020在线参数为0");
        if (!SDKExtension.IsOpen(SDKOpenFunction.DesignMode, false)) return Refuse("显示评价失败----开了审核");
        int running = SDKToolManager.Instance.GetDurationTimeStatic();
        CLog.SDKLog($"App运行时长为[{running}],设置的评价第一次显示时间为[{FirstEvaluateTimes}] 是否显示评价[{running >= FirstEvaluateTimes}]");
        if (running < FirstEvaluateTimes) return Refuse("显示评价失败----时长还未达到");
        return kind is EvaluateType3p4 or EvaluateType3p5 ? ChooseReward(kind) : Prompt.Ordinary;
    }

    private Prompt ChooseReward(string kind)
    {
        int install = GetOrganicInstallStatic();
        if (install == Unknown)
        {
            CLog.SDKLog("在线参数配置了激励评价，但是平台获取不到用户类型。使用2.5评价");
            return Prompt.Ordinary;
        }
        CLog.SDKLog("使用激励评价");
        if (install == Organic) return Refuse("显示激励评价失败----该用户是自然量用户");
        if (driveEvaluate == null) return Refuse("显示激励评价失败----激励评价流程未赋值，请调用:SetDriveEvaluateProcedure");
        if (GlobalData.ShowEvaluateUICount != 0) return Refuse("显示激励评价失败----已经显示了普通评价");
        driveEvaluate.Start(kind);
        return Prompt.WithReward;
    }

    private static Prompt Refuse(string reason)
    {
        CLog.SDKLog(reason);
        return Prompt.None;
    }
}
