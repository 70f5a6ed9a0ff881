using System.Text;
using GameFramework;

namespace Velk.Tests.Framework;

public sealed class CipherTests : GameTest
{
    [Fact]
    public void Words_come_out_as_the_published_algorithm_has_them()
    {
        Assert.Equal([0x053704ABu, 0x575D8C80u], XXTEAHelper.Encrypt([0, 0], new uint[4]));
        Assert.Equal([0u, 0u], XXTEAHelper.Decrypt([0x053704AB, 0x575D8C80], new uint[4]));
    }

    [Theory]
    [InlineData("a", "Quanrift", "fb25bdffd896248e")]
    [InlineData("""{"level":7}""", "Wexlan", "03a6d9fb4ce9b011667db2d815665015")]
    [InlineData("""{"name":"李雷"}""", "PomRestiva", "272b924396bae7bc4fddf59f1fbfdc14c816c60622d8ab52")]
    public void Stored_bytes_never_change(string text, string key, string expected)
    {
        byte[] enciphered = XXTEAHelper.Encrypt(Encoding.UTF8.GetBytes(text), key);
        Assert.Equal(expected, Convert.ToHexStringLower(enciphered));
        Assert.Equal(text, Encoding.UTF8.GetString(XXTEAHelper.Decrypt(enciphered, key)));
    }

    [Fact]
    public void Every_length_comes_back_and_eight_characters_of_a_key_count()
    {
        var random = new Random(1);
        for (int length = 0; length < 40; length++)
        {
            var data = new byte[length];
            random.NextBytes(data);
            byte[] enciphered = XXTEAHelper.Encrypt(data, "12345678");
            Assert.Equal(length == 0 ? 0 : (length + 3) / 4 * 4 + 4, enciphered.Length);
            Assert.Equal(enciphered, XXTEAHelper.Encrypt(data, "12345678 and more"));
            Assert.Equal(data, XXTEAHelper.Decrypt(enciphered, "12345678"));
        }
        Assert.Throws<InvalidDataException>(() => XXTEAHelper.Decrypt(new byte[64], "12345678"));
    }

    [Fact]
    public void Digests_are_lower_case_and_a_missing_text_has_none()
    {
        Assert.Equal("d41d8cd98f00b204e9800998ecf8427e", MD5Utils.MD5(""));
        Assert.Equal("", MD5Utils.MD5(null!));
        Assert.StartsWith("MD5计算发生异常[] [", Assert.Single(Log).Split(']', 2)[1]);

        string file = Path.Combine(Game.DataFolder, "abc");
        File.WriteAllText(file, "abc");
        Assert.Equal("900150983cd24fb0d6963f7d28e17f72", MD5Utils.MD5File(file, out long size));
        Assert.Equal(3, size);
    }

    [Fact]
    public void A_bundle_of_tables_is_enciphered_and_any_other_gets_a_header()
    {
        string file = Path.Combine(Game.DataFolder, "bundle");
        byte[] content = [.. Enumerable.Range(0, 1000).Select(static i => (byte)i)];

        File.WriteAllBytes(file, content);
        LocalFileCipher.EncryptAssetBundle("data/config.bundle", file, "");
        Assert.Equal(1004, new FileInfo(file).Length);
        Assert.Equal(content, LocalFileCipher.DecryptBundleBytes(File.ReadAllBytes(file), null));

        File.WriteAllBytes(file, content);
        LocalFileCipher.EncryptAssetBundle("prefabs/ball.prefab.bundle", file, "own key");
        byte[] shipped = File.ReadAllBytes(file);
        Assert.Equal(content, shipped[512..]);
        string digest = new([.. "cbecbdb0fdd5cec1e242493b6008cc79".Reverse()]);
        Assert.Equal(XXTEAHelper.Encrypt(Encoding.UTF8.GetBytes(string.Concat(Enumerable.Repeat(digest, 16))), "own key")[..512], shipped[..512]);
    }

    [Fact]
    public void The_shipped_names_of_folders_come_from_an_enciphered_table()
    {
        string content = Path.Combine(Game.DataFolder, "content");
        using var shipped = new GameHost(new() { ContentFolder = content });
        string file = $"{content}/{AppSetting.PlatformName}/buildpackege";
        Load();
        Assert.Equal("Game", KeywordEncryption.GetValue("Game"));

        FileManager.Instance.SaveFileBytes(file, [1, 2, 3, 4, 5, 6, 7, 8]);
        Load();
        FileManager.Instance.SaveFileByEncrypt(file, "Game| Name \r\nGame|Other\nA|b|c\nA\n", true);
        Load();
        Assert.Equal(("Name", "A"), (KeywordEncryption.GetValue("Game"), KeywordEncryption.GetValue("A")));

        void Load()
        {
            Routine load = new SceneObject("loader").Add<Loader>().StartRoutine(KeywordEncryption.LoadKeywordMap());
            Assert.True(SpinWait.SpinUntil(() =>
            {
                shipped.Step();
                return load.IsDone;
            }, TimeSpan.FromMinutes(1)));
        }
    }

    private sealed class Loader : Behaviour;
}
