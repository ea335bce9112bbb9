/*
 * Proves that a picture in the folder for downloaded data takes precedence over the packaged one
 * once the game is told that resources have changed. The test compares sizes before and after
 * writing the file, then deletes it and notifies again, so that later tests do not find the
 * replacement.
 */
namespace Skirmish.Client.Tests.Lobby;

public sealed class EventPictureTests : SceneTest
{
    [Fact]
    public void Updated_data_files_can_bring_a_picture_for_a_new_event()
    {
        const string packaged = "Lobby/wheel";
        Boot.CreateInstance();
        Assert.Same(ResourceManager.Load<Sprite>(packaged), EventPictures.Get("fair", packaged));
        Assert.Equal(new Vector2(31, 33), SizeOf(GameObjectPoolMgr.GetTextureByPathName("respics/fair.bin")));

        var file = Package.ReadBytes("art/Lobby/sign")!.ToArray();
        // XorEncode changes the array in place, which is why ToArray first makes a copy of the
        // packaged bytes.
        ResUtility.XorEncode(file);
        var path = $"{ResUtility.LocalizedDataPath}{ResUtility.StreamDir}/respics/fair.bin";
        Utility.TryWriteAllBytes(path, file);
        try
        {
            ResUtility.NotifyResUpdate();
            var sign = Texture.Decode(Package.ReadBytes("art/Lobby/sign")!, "sign")!;
            Assert.Equal(SizeOf(sign), SizeOf(EventPictures.Get("fair", packaged)!.Texture));
        }
        finally
        {
            Utility.TryDelete(path);
            ResUtility.NotifyResUpdate();
        }
    }

    private static Vector2 SizeOf(Texture texture) => new(texture.Width, texture.Height);
}
