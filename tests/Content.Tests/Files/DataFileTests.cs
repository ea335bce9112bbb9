using System.Text;

namespace Skirmish.Content.Tests;

public sealed class DataFileTests : GameFolderTests
{
    [Fact]
    public void Downloaded_files_replace_packaged_ones()
    {
        Pack("English/resbin/lvl.bin", "packaged");
        Pack("Localization/English.txt", "packaged");
        Update();
        Assert.Equal("packaged", ResUtility.ReadText("resbin/lvl.bin", ResStorageType.StreamingAssets));
        Assert.Equal("packaged", ResUtility.ReadText("Localization/English", ResStorageType.Resources));

        Download("d1/resbin/lvl.bin", "newer");
        Download("d2/Localization/English.bin", "newer");
        Assert.Equal("newer", ResUtility.ReadText("resbin/lvl.txt", ResStorageType.StreamingAssets));
        Assert.Equal("newer", ResUtility.ReadText("Localization/English", ResStorageType.Resources));
    }

    [Fact]
    public void Missing_files_are_empty()
    {
        Assert.Empty(ResUtility.ReadAssestBytes("resbin/none.bin"));
        Assert.Null(ResUtility.ReadAssestBytesExt("d1/none", bXor: false, bRepSuf: false));
        Assert.Null(ResUtility.ReadResourcesBytes("none"));
        Assert.Equal("", ResUtility.ReadText("none", ResStorageType.Other));
        Assert.StartsWith("md5file() fail, error:", Assert.Throws<IOException>(() => ResUtility.md5file("none")).Message);
    }

    [Fact]
    public void Scrambling_is_its_own_inverse()
    {
        var bytes = new byte[300];
        ResUtility.XorEncode(bytes);
        Assert.Equal([0, 1, 255, 0, 43], [bytes[0], bytes[1], bytes[255], bytes[256], bytes[299]]);

        ResUtility.XorEncode(bytes);
        Assert.All(bytes, value => Assert.Equal(0, value));
    }

    [Theory]
    [InlineData("{0}:{1}:7.3", 7, 3)]
    [InlineData("{0}:{1}:12", 12, 0)]
    [InlineData("{0}:{1}:12.x", 12, 0)]
    [InlineData("{0}:{1}", 0, 0)]
    [InlineData("{0}:{1}:7.3:4", 0, 0)]
    [InlineData("{0}:1{1}:7.3", 0, 0)]
    [InlineData("0{0}:{1}:7.3", 0, 0)]
    [InlineData("", 0, 0)]
    public void The_data_version_is_only_valid_for_the_program_version_that_stored_it(string file, ulong client, ulong battle)
    {
        Utility.SafeWriteAllText(
            ResUtility.LocalizedDataPath + "ResVer", string.Format(file, Device.Version, Device.VersionCode));

        Assert.Equal((client, battle), (ResManager.GetResVerClient(), ResManager.GetResVerBattle()));

        ResManager.WriteResVer("8.4");
        Assert.Equal("8.4", ResManager.ReadResVer());
    }
}
