namespace Velk.Sdk;

/// <summary>Services of the device that can be switched off.</summary>
public enum SDKOpenFunction
{
    InstallVersion = 0,
    FirstStartVer = 1,
    IsWifi = 2,
    isRootSystem = 3,
    ShowMoreGameStatic = 4,

    /// <summary>Rewarded videos are offered at all.</summary>
    AdsVideo = 5,

    /// <summary>The game is not under review: what could offend a reviewer may be shown.</summary>
    DesignMode = 6,

    ShowShare = 7,
    ShowLogin = 8,
    ShowFeedback = 9,

    /// <summary>The player has the right to choose what is known of him.</summary>
    GDPRUser = 10,

    ShowPolicy = 11,
    ShowUserProtocol = 12,
    ShowRealName = 13,
    ShowContactInfo = 14,

    /// <summary>A rewarded video can be played now.</summary>
    VideoIsReady = 15,

    ShowEvaluate = 16,
    ShowGameBanHao = 17,
    ShowOppoGameCenter = 20,
    DrawVideo = 21,
    PrivacyRecall = 22,
}
