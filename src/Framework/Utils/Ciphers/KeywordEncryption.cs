using System.Collections;
using Engine.Web;

namespace GameFramework;

/// <summary>Other names for the shipped folders. Without a table of them every name stays as it is.</summary>
public static class KeywordEncryption
{
    private static readonly PerGame<Dictionary<string, string>> names = new(static () => []);

    /// <summary>The shipped name, or the keyword itself.</summary>
    public static string GetValue(string keyword) => names.Value.GetValueOrDefault(keyword, keyword);

    /// <summary>Reads the table, if the game ships with one: a keyword and its name on each line, with a stroke between them.</summary>
    public static IEnumerator LoadKeywordMap()
    {
        string folder = $"{GameHost.Current.Settings.ContentFolder}/{AppSetting.PlatformName}/";
        using WebRequest request = WebRequest.Get(folder + GameConst.KeywordEncryption);
        yield return request;
        string? error = request.HasFailed ? request.Error : null;
        try
        {
            if (error == null) Take(LocalFileCipher.DecryptToString(request.Bytes));
        }
        catch (InvalidDataException damage)
        {
            error = damage.Message;
        }
        if (error != null) CLog.Log("关键字：" + error);
    }

    private static void Take(string table)
    {
        foreach (string line in table.Split('\n'))
            if (line.Split('|') is [var keyword, var name]) names.Value.TryAdd(keyword, name.Trim());
    }
}
