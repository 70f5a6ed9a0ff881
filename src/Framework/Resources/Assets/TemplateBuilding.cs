using Engine.Templates;

namespace GameFramework;

internal static class TemplateBuilding
{
    /// <summary>A new object from the template; null, and what is wrong with it in the log, when it cannot be built.</summary>
    public static SceneObject? BuildOrLog(this Template template, bool active = true, Transform? parent = null)
    {
        try
        {
            return template.Build(parent, active);
        }
        catch (ContentException error)
        {
            Log.Exception(error);
            return null;
        }
    }
}
