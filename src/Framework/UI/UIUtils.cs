using System.Collections;
using Engine.UI;

namespace GameFramework;

public static class UIUtils
{
    /// <summary>
    /// Brings a list of rows in line with its data. Rows without data are switched off and serve again later; for data
    /// without a row <paramref name="onCreate"/> is called, which may add one to the list.
    /// </summary>
    public static void RefreshList<TItem, TData>(List<TItem> items, List<TData> datas, Action<TItem, TData>? onRefresh, Action<TData>? onCreate)
        where TItem : UIObject
    {
        int count = items.Count;
        for (int i = 0; i < count; i++)
        {
            if (i < datas.Count) onRefresh?.Invoke(items[i], datas[i]);
            items[i].gameObject.Active = i < datas.Count;
        }
        for (int i = count; i < datas.Count; i++) onCreate?.Invoke(datas[i]);
    }

    /// <summary>Fades or scales an object in or out, and ends when that is over. What is faded or scaled out stays so.</summary>
    public static IEnumerator ObjectAnim(SceneObject? target, EUIAnim kind, float seconds)
    {
        if (!target.Exists() || kind is not (EUIAnim.FadeIn or EUIAnim.FadeOut or EUIAnim.ScaleIn or EUIAnim.ScaleOut)) yield break;
        if (kind is EUIAnim.FadeIn or EUIAnim.FadeOut) Fade(target, kind == EUIAnim.FadeIn, seconds);
        else Scale(target.Transform, kind == EUIAnim.ScaleIn, seconds);
        yield return Wait.Seconds(seconds);
    }

    private static void Fade(SceneObject target, bool isIn, float seconds)
    {
        if (target.Get<CanvasGroup>() is { } group)
        {
            if (CLog.IsOn(LogTAG.UI)) CLog.UILog($"target[{target}]找到了CanvasGroup，优先使用CanvasGroup控制UI渐隐");
            group.Alpha = isIn ? 0 : 1;
            group.FadeTo(isIn ? 1 : 0, seconds);
            return;
        }
        List<Graphic> graphics = target.GetAllBelow<Graphic>();
        for (int i = graphics.Count - 1; i >= 0; i--)
        {
            Graphic graphic = graphics[i];
            float present = graphic.Color.A;
            if (isIn) graphic.Color = graphic.Color.WithAlpha(0);
            graphic.FadeTo(isIn ? present : 0, seconds);
        }
    }

    private static void Scale(Transform target, bool isIn, float seconds)
    {
        Vector3 present = target.LocalScale;
        if (isIn) target.LocalScale = Vector3.Zero;
        target.ScaleTo(isIn ? present : Vector3.Zero, seconds).SetEase(isIn ? Ease.OutBack : Ease.InBack);
    }
}
