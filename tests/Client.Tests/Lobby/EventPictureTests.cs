namespace Skirmish.Client.Tests.Lobby;

public sealed class EventPictureTests : SceneTest
{
    [Fact]
    public void Updated_data_files_can_bring_a_picture_for_a_new_event()
    {
        const string packaged = "Lobby/wheel";
        Boot.CreateInstance();
        Assert.Same(ResourceManager.Load<Sprite>(packaged), EventPictures.Get("fair", packaged));

        var file = Package.ReadBytes("art/Lobby/sign")!.ToArray();
        ResUtility.XorEncode(file);
        var path = $"{ResUtility.LocalizedDataPath}{ResUtility.StreamDir}/respics/fair.bin";
        Utility.TryWriteAllBytes(path, file);
        try
        {
            ResUtility.NotifyResUpdate();
            var (sign, shown) = (Texture.Decode(Package.ReadBytes("art/Lobby/sign")!, "sign")!, EventPictures.Get("fair", packaged)!.Texture);
            Assert.Equal((sign.Width, sign.Height), (shown.Width, shown.Height));
        }
        finally
        {
            Utility.TryDelete(path);
            ResUtility.NotifyResUpdate();
        }
    }
}
