using Engine.Rendering;
using Engine.UI;
using GameFramework;

namespace Velk.Sdk;

/// <summary>A button with the age for which the game is meant. It opens the device's notice about it.</summary>
public abstract class AgeReminder : Behaviour
{
    /// <summary>How many pictures there are: for 8, 12 and 16 years.</summary>
    private const int Ages = 3;

    public Button? m_button { get; set; }

    public List<Sprite> imgs { get; set; } = [];

    public void OnClickBtn() => AppUserManager.Instance.ShowEligibleAgeAlertStatic();

    /// <summary>The place of the picture to show; null for no button.</summary>
    protected abstract int? ChoosePicture();

    protected override void OnStart()
    {
        if (!m_button.Exists())
        {
            CLog.Warning("SDK:适龄提醒按钮未找到");
            return;
        }
        if (imgs.Count < Ages)
        {
            CLog.Warning("SDK:适龄提醒所需的按钮图不全");
            return;
        }
        if (ChoosePicture() is not { } picture)
        {
            CLog.SDKLog("SDK:适龄提醒返回值是0，隐藏适龄提醒按钮");
            m_button.Object.Active = false;
            return;
        }
        m_button.Need<Image>().Sprite = imgs[picture];
        m_button.Clicked.Add(OnClickBtn);
    }
}
