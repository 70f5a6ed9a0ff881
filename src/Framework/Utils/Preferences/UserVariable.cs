namespace GameFramework;

/// <summary>One stored preference. It can hold a text, a whole number and a fraction at the same time.</summary>
public sealed class UserVariable
{
    public string Key = "";
    public string? StrVar;
    public int IntVar;
    public float FloatVar;

    public static UserVariable BuildVariable(string key, string? text, int number, float fraction) =>
        new() { Key = key, StrVar = text, IntVar = number, FloatVar = fraction };

    public static UserVariable BuildVariable(string key, string text) => BuildVariable(key, text, 0, 0);

    public static UserVariable BuildVariable(string key, int number) => BuildVariable(key, null, number, 0);

    public static UserVariable BuildVariable(string key, float fraction) => BuildVariable(key, null, 0, fraction);
}
