using System.Text;

namespace Skirmish.Screens.Tests.Icons;

public sealed class UINetRawImageTests : ScreenTest
{
    private const string Name = "poster.svg";

    private static string Folder => $"{ResUtility.LocalizedDataPath}{ResUtility.StreamDir}/NotVer/";

    [Fact]
    public void A_picture_that_was_fetched_once_shows_in_its_own_size()
    {
        Utility.SafeWriteAllBytes(Folder + Name, Encoding.UTF8.GetBytes("<svg xmlns=\"http://www.w3.org/2000/svg\" width=\"80\" height=\"30\"/>"));
        var image = Add<UINetRawImage>("Poster", Screen, 0, 0, 10, 10);
        image.SetCDNRes(Name);
        Assert.True(UINetRawImage.CheckFileInLocal(Name, bDown: false));
        Assert.Equal(new(80, 30), image.SceneNode.Rectangle!.Size);
    }

    [Fact]
    public void A_name_cannot_lead_out_of_the_folder()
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
