using System.Text;

namespace GameFramework;

/// <summary>Enciphers the game's local files: the player's saves, tables of the framework, and bundles.</summary>
public static class LocalFileCipher
{
    private static readonly UTF8Encoding StrictText = new(false, throwOnInvalidBytes: true);
    private static readonly PerGame<CipherKeys> keys = new(static () => new());

    /// <summary>A game that sets other keys must do so before it reads its first file.</summary>
    public static ref CipherKeys Keys => ref keys.Value;

    /// <param name="utf8">Makes no difference.</param>
    public static void SaveFileByEncrypt(string path, string text, bool utf8) =>
        FileManager.Instance.SaveFileBytes(path, XXTEAHelper.Encrypt(Encoding.UTF8.GetBytes(text), Keys.GeneralKey));

    /// <summary>The deciphered text; empty when the file is missing.</summary>
    public static string ReadFilByEncrypt(string path) => File.Exists(path) ? DecryptToString(File.ReadAllBytes(path)) : "";

    public static string DecryptToString(byte[] bytes) => Encoding.UTF8.GetString(XXTEAHelper.Decrypt(bytes, Keys.GeneralKey));

    /// <summary>Enciphers a file in its place.</summary>
    public static void EncryptFile(string path) => FileManager.Instance.SaveFileBytes(path, EncryptFileBytes(path));

    public static byte[] EncryptFileBytes(string path) => XXTEAHelper.Encrypt(File.ReadAllBytes(path), Keys.GeneralKey);

    public static byte[] DecryptFileBytes(string path) => XXTEAHelper.Decrypt(File.ReadAllBytes(path), Keys.GeneralKey);

    /// <summary>Enciphers a bundle of tables in its place.</summary>
    public static void EncryptFileInPlace(string path, string? key) =>
        FileManager.Instance.SaveFileBytes(path, XXTEAHelper.Encrypt(File.ReadAllBytes(path), BundleKey(key)));

    public static byte[] DecryptBundleBytes(byte[] bytes, string? key) => XXTEAHelper.Decrypt(bytes, BundleKey(key));

    /// <summary>Saves what the player did. A failure is in the log.</summary>
    /// <returns>Whether it is on the disk now.</returns>
    public static bool SaveGameData(string path, string text)
    {
        try
        {
            return PlayerFiles.Save(path, XXTEAHelper.Encrypt(Encoding.UTF8.GetBytes(text), Keys.GameDataKey));
        }
        catch (Exception error)
        {
            CLog.Error("存储本地文件发生异常：" + error.Message);
            return false;
        }
    }

    /// <summary>The newest text that can be read; empty when there is none. What cannot be read is laid aside.</summary>
    public static string ReadGameData(string path) => ReadGameData(path, $"读取本地文件[{path}]发生异常");

    /// <param name="perUser">Whether it belongs to the account that is logged in, or to the game.</param>
    /// <inheritdoc cref="SaveGameData"/>
    public static bool SaveGameDataFile(string name, string text, bool perUser)
    {
        string path = PathOf(name, perUser);
        CLog.GameModelLog($"Login:存储本地数据文件=savePath:[{path}]{Shown(text)}");
        return SaveGameData(path, text);
    }

    /// <inheritdoc cref="ReadGameData(string)"/>
    public static string ReadGameDataFile(string name, bool perUser)
    {
        string path = PathOf(name, perUser);
        if (!PlayerFiles.Exists(path)) return "";
        string text = ReadGameData(path, $"读取[{name}]本地文件发生异常:");
        if (text == "") FileManager.Instance.ShowErrorToast("GF.ReadDataError");
        CLog.GameModelLog($"Login:读取本地数据文件=savePath:[{path}]{Shown(text)}");
        return text;
    }

    public static void DeleteGameDataFile(string name, bool perUser)
    {
        try
        {
            PlayerFiles.Delete(PathOf(name, perUser));
        }
        catch (Exception error)
        {
            CLog.Error("删除本地文件发生异常" + error.Message);
        }
    }

    /// <summary>Deletes all saves and preferences of the game; what is still in memory is not written again.</summary>
    public static void ClearLocalData()
    {
        FileManager.Instance.DeletDir(GamePath.Instance.RootPath + AppSetting.MineGameName);
        FileManager.Instance.DeletDir(GamePath.Instance.UserDataPath);
        DataManagerPool.Instance.OnDataCleared();
        CLog.DefaultLog("清空本地数据文件夹");
    }

    /// <summary>Makes a bundle ready for shipping: one of tables is enciphered, any other gets a header of noise.</summary>
    public static void EncryptAssetBundle(string bundleName, string path, string? key)
    {
        if (bundleName.StartsWith("data/"))
        {
            Log.Info("单独混淆配置文件：" + path);
            EncryptFileInPlace(path, key);
            return;
        }
        byte[] digest = Encoding.UTF8.GetBytes(MD5Utils.MD5File(path, out _));
        var noise = new byte[AppSetting.BundleOffset];
        for (int i = 0; i < noise.Length; i++) noise[^(i + 1)] = digest[i % digest.Length];
        try
        {
            byte[] header = XXTEAHelper.Encrypt(noise, string.IsNullOrEmpty(key) ? Keys.GeneralKey : key)[..noise.Length];
            WholeFile.Write(path, [.. header, .. File.ReadAllBytes(path)]);
        }
        catch (Exception error)
        {
            Log.Error("加密文件错误：" + path);
            Log.Error("异常信息：" + error.Message);
        }
    }

    private static string ReadGameData(string path, string failure) =>
        PlayerFiles.Read(path, Decipher, error => CLog.Error(failure + error.Message)) ?? "";

    private static string Decipher(byte[] content)
    {
        byte[] text = XXTEAHelper.Decrypt(content, Keys.GameDataKey);
        if (content.Length != (text.Length + 3) / 4 * 4 + 4) throw new InvalidDataException("The file is damaged.");
        return StrictText.GetString(text);
    }

    private static string BundleKey(string? key) => string.IsNullOrEmpty(key) ? Keys.DefaultBundleKey : key;

    private static string PathOf(string name, bool perUser) =>
        $"{(perUser ? GamePath.Instance.MineGameDataPath : GamePath.Instance.MineGameDataBasePath)}{name}.txt";

    /// <summary>Saves stand in the log only while the game is tested: a released one may send its log away.</summary>
    private static string Shown(string text) => GlobalData.IsReleaseVersion ? "" : $"  str[{text}]";
}
