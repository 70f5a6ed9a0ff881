using System.Globalization;
using GameFramework;

namespace Velk.Sdk;

/// <summary>A permission that the game wants, and when it asks for it.</summary>
public abstract class PermissionRequestBase
{
    /// <summary>How often the home screen must have opened in this run.</summary>
    protected int needOpenUICount = 2;

    /// <summary>How many seconds the game must have run.</summary>
    protected float needGameTimes = 60;

    /// <summary>Whether it asks at all.</summary>
    protected bool isNeedRequestPermission;

    /// <summary>One of <see cref="PermissionPriority"/>.</summary>
    public virtual int Priority => 0;

    /// <summary>The makers look at the game before its release: nothing may surprise them.</summary>
    protected static bool IsInReview => !SDKExtension.IsOpen(SDKOpenFunction.DesignMode, false);

    /// <summary>The moment in the form in which <see cref="ParsingParams"/> reads it.</summary>
    protected string Moment => string.Create(CultureInfo.InvariantCulture, $"{needOpenUICount}_{needGameTimes}");

    /// <summary>Whether this is the moment to ask.</summary>
    public abstract bool IsConditionMet(int openUICount, float gameTimes);

    /// <summary>Has the device ask the player.</summary>
    public abstract void RequestPermission();

    /// <inheritdoc cref="PermissionMgr.ActivelyRequestPermission"/>
    public virtual void ActivelyRequestPermission() { }

    /// <summary>Sets the moment to ask.</summary>
    /// <param name="text">Home screens and seconds, such as "3_120".</param>
    /// <returns>False, and nothing changes, when it cannot be read.</returns>
    protected bool ParsingParams(string text)
    {
        if (text.Split('_') is not [var count, var seconds])
        {
            CLog.SDKLog($"解析[{text}]参数失败，参数格式错误=");
            return false;
        }
        try
        {
            (needOpenUICount, needGameTimes) =
                (int.Parse(count, CultureInfo.InvariantCulture), float.Parse(seconds, CultureInfo.InvariantCulture));
            return true;
        }
        catch (Exception error) when (error is FormatException or OverflowException)
        {
            CLog.SDKLog($"解析参数失败，解析[{text}]时发生了异常{error.Message}");
            return false;
        }
    }

    protected bool IsLateEnough(int openUICount, float gameTimes) => openUICount >= needOpenUICount && gameTimes >= needGameTimes;
}
