using System.Text;
using Skirmish.Backend;

namespace Skirmish.Client.Tests.Start;

/// <summary>The server announces a new version of the data files.</summary>
public sealed class UpdateTests : ServerTest
{
    private const string Version = "7.1";

    [Fact]
    public void Only_changed_files_are_downloaded_and_their_digests_are_verified()
    {
        EnterHall("Wick");
        var packaged = (ResManager.ReadResVer(), ResUtility.ReadAssetText("txtres/usage.bin"));
        var content = Encoding.UTF8.GetBytes("New rules.");
        ResUtility.XorEncode(content);
        PublishFile("txtres/usage.bin", content);
        var list = Utility.SafeReadAllLines(ResUtility.LocalizedDataPath + ResUtility.FilesName)
            .Where(line => !line.Contains("usage")).Append($"1|txtres/usage.bin|{Digest(content)}|1")
                .Append($"1|../../evil.bin|{Digest(content)}|1");
        PublishFile(ResUtility.FilesName, Encoding.UTF8.GetBytes(string.Join('\n', list)));

        var (failures, finished) = (0, false);
        var update = new ResourceUpdate(Version) { Failed = _ => failures++, Finished = problem => finished = problem == null };
        PublishFile("txtres/usage.bin", [1, 2, 3]);
        update.Start("http://127.0.0.1:9", AppConst.CdnUrl);
        Until(() => failures > 1);
        Assert.Equal(packaged, (ResManager.ReadResVer(), ResUtility.ReadAssetText("txtres/usage.bin")));

        PublishFile("txtres/usage.bin", content);
        Until(() => finished);
        Assert.Equal((Version, "New rules."), (ResManager.ReadResVer(), ResUtility.ReadAssetText("txtres/usage.bin")));
        ResourceUpdate.UsePackaged();
        Assert.NotEqual("New rules.", ResUtility.ReadAssetText("txtres/usage.bin"));
    }

    [Fact]
    public void An_invalid_file_list_and_a_failed_write_are_reported()
    {
        EnterHall("Wick");
        var packaged = ResManager.ReadResVer();
        PublishFile(ResUtility.FilesName, Encoding.UTF8.GetBytes("<html>Room number?</html>"));
        AssertFails();
        Assert.Equal(packaged, ResManager.ReadResVer());

        PublishFile("txtres/usage.bin", [1]);
        PublishFile(ResUtility.FilesName, Encoding.UTF8.GetBytes($"1|txtres/usage.bin|{Digest([1])}|1"));
        Directory.CreateDirectory(ResUtility.LocalizedDataPath + "d1/txtres/usage.bin");
        AssertFails();
        ResourceUpdate.UsePackaged();

        void AssertFails()
        {
            string? problem = null;
            new ResourceUpdate(Version) { Finished = reason => problem = reason }.Start(AppConst.CdnUrl);
            Until(() => problem != null);
        }
    }

    private static string Digest(byte[] file) => Convert.ToHexStringLower(System.Security.Cryptography.MD5.HashData(file));

    private void PublishFile(string name, byte[] file) => Utility.SafeWriteAllBytes(
        Path.Combine(ServerFolder.FullName, "cdn", "VerRes", Device.Version, "android", Version, $"{name}.{Version}"), file);
}
