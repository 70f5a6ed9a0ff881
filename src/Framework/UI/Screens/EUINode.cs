namespace GameFramework;

/// <summary>The layers of the screens, the lowest first. Each is an object of that name below the UI root.</summary>
public enum EUINode
{
    UIMain,
    UIWindow,
    UIPopup,
    UITip,
    UIAlert,
    UIStory,
    UIMessage,
}
