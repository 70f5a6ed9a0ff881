using System.Collections;
using System.Numerics;
using Engine.UI;
using GameFramework;

namespace Velk.Sdk;

// Advertisements that the device draws over a place of a screen, one at a time.
public sealed partial class AdsManager
{
    private const int InformationFlowscene = 2;
    private const int InformationFlowID = 99;
    private const int None = -1;
    private const int IsOver = 3;
    private const float SecondsToSettle = 0.2f;

    private int[] TitleColor = [0, 0, 0];
    private int[] ActionBackgroundColor = [0, 0, 0];
    private int[] ActionColor = [0, 0, 0];

    /// <summary>The one on the screen, as the device numbers it.</summary>
    private int currInformationFlowId = None;

    private FeedPlace? LstInformationFlowRoot;

    /// <summary>Red, green and blue of the title, and of the button's ground and words.</summary>
    public void SetInformationFlowUIColor(int titleColorR, int titleColorG, int titleColorB, int actionBackgroundColorR,
        int actionBackgroundColorG, int actionBackgroundColorB, int actionColorR, int actionColorG, int actionColorB)
    {
        TitleColor = [titleColorR, titleColorG, titleColorB];
        ActionBackgroundColor = [actionBackgroundColorR, actionBackgroundColorG, actionBackgroundColorB];
        ActionColor = [actionColorR, actionColorG, actionColorB];
    }

    /// <summary>Shows one over a place whose parts hang below it by their names.</summary>
    /// <param name="InformationFlowRoot">The place. It and its parts turn about their middles.</param>
    /// <returns>Its number, or -1 when the device has none.</returns>
    public int ShowInformationFlow(LayoutRect InformationFlowRoot) =>
        Show(new FeedPlace(InformationFlowRoot, InformationFlowscene, hasOutlets: false));

    /// <summary>Shows one over a place whose parts are outlets.</summary>
    /// <inheritdoc cref="ShowInformationFlow"/>
    public int ShowInformationFlowNew(LayoutRect InformationFlowRoot, int SceneId) =>
        Show(new FeedPlace(InformationFlowRoot, SceneId, hasOutlets: true));

    /// <summary>Takes away the one on the screen.</summary>
    /// <param name="id">As it was shown; a negative one is none.</param>
    public void RemoveInformationFlow(int id)
    {
        if (id < 0) return;
        CLog.AdsLog($"Ads:InformationFlow====移除信息流[{currInformationFlowId}]");
        RemoveAdsWidgetStatic(currInformationFlowId);
        currInformationFlowId = None;
    }

    /// <summary>The device measures anew, so the one on the screen is laid out again a moment later.</summary>
    internal void NotifyScreenSizeChanged()
    {
        if (currInformationFlowId < 0 || LstInformationFlowRoot == null)
            CLog.AdsLog("Ads:InformationFlow====信息流还没有显示，不用处理分辨率变化导致信息流错位问题");
        else StartRoutine(LayOutAgain());
    }

    private int Show(FeedPlace place)
    {
        LstInformationFlowRoot = place;
        int status = GetAdsStatusStatic(place.Scene, InformationFlowID);
        CLog.AdsLog("Ads:信息流状态=====" + status);
        place.Follow(status);
        if (status == FeedPlace.Empty) return None;
        int[] root = Measure(place.Root);
        return currInformationFlowId = ShowAdsStatic(place.Scene, InformationFlowID, root, Within(place.Picture), Within(place.Footer),
            TitleColor, ActionBackgroundColor, ActionColor);

        int[] Within(LayoutRect part)
        {
            int[] rect = Measure(part);
            return [rect[0] - root[0], rect[1] - root[1], rect[2], rect[3]];
        }
    }

    private int[] Measure(LayoutRect rect) => CalculationPlatformRect(rect.GetRect4ScreenPointPoint(GameFrameEntry.GetModule<UIModule>().UICamera));

    /// <summary>Left edge, upper edge, width and height in pixels, counted from the screen's upper left corner.</summary>
    /// <param name="points">Upper left, lower left, upper right and lower right corner, counted from the lower left one.</param>
    private int[] CalculationPlatformRect(ReadOnlySpan<Vector2> points) =>
        [(int)points[0].X, (int)(Game.Screen.Height - points[0].Y), (int)(points[2].X - points[0].X), (int)(points[0].Y - points[1].Y)];

    private void requestGameOverBigAdsCallback(string data)
    {
        CLog.AdsLog("Ads:requestGameOverBigAdsCallback" + data);
        if (currInformationFlowId < 0)
        {
            CLog.AdsLog("Ads:请求移除信息流失败，信息流ID为小于0");
            return;
        }
        FeedPlace? place = LstInformationFlowRoot is { Exists: true } there ? there : null;
        if (Util.DataParse(data).Number("result") == IsOver)
        {
            place?.Follow(FeedPlace.Empty);
            RemoveInformationFlow(currInformationFlowId);
        }
        else place?.HideLoading();
    }

    private IEnumerator LayOutAgain()
    {
        yield return Wait.Seconds(SecondsToSettle);
        if (currInformationFlowId < 0) yield break;
        CLog.AdsLog($"Ads:InformationFlow====屏幕分辨率发生变化,关闭信息流。重新打开一次 Screen.height[{Game.Screen.Height}] Screen.width[{Game.Screen.Width}]");
        RemoveInformationFlow(currInformationFlowId);
        if (LstInformationFlowRoot is { Exists: true } place) Show(place);
        else LstInformationFlowRoot = null;
    }
}
