using System.Text;

namespace Skirmish.Screens.Tests.Icons;

public sealed class UINetRawImageTests : ScreenTest
{
    private const string Name = "poster.svg";

    private static string Folder => $"{ResUtility.LocalizedDataPath}{ResUtility.StreamDir}/NotVer/";

    [Fact]
    public void Downloaded_pictures_are_cached_and_keep_their_size()
    {
        const string svg = """<svg xmlns="http://www.w3.org/2000/svg" width="80" height="30"/>""";
        Utility.SafeWriteAllBytes(Folder + Name, Encoding.UTF8.GetBytes(svg));
        var image = Add<UINetRawImage>("Poster", Screen, 0, 0, 10, 10);
        image.SetCDNRes(Name);
        Assert.True(UINetRawImage.CheckFileInLocal(Name, bDown: false));
        Assert.Equal(new(80, 30), image.SceneNode.Rectangle!.Size);
    }

    [Fact]
    public void File_names_cannot_leave_the_folder()
    {
        Utility.SafeWriteAllBytes(Folder + "../secret", [1]);
        Assert.False(UINetRawImage.CheckFileInLocal("../secret", bDown: true));
    }

    public override void Dispose()
    {
        Utility.SafeDeleteFile(Folder + Name);
        Utility.SafeDeleteFile(Folder + "../secret");
        base.Dispose();
    }
}
