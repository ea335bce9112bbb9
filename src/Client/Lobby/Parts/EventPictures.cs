namespace Skirmish.Client;

/// <summary>
/// Pictures of events: banners and tokens of activities, and the wheel of fortune. The server can add pictures for new events with an
/// update of the data files.
/// </summary>
public static class EventPictures
{
    /// <param name="name">Name of the file in the folder "respics" of the data files.</param>
    /// <param name="packaged">The art that is used if there is no such file, or if it is damaged.</param>
    public static Sprite? Get(string name, string packaged)
    {
        var updated = $"respics/{name}.bin";
        return GameObjectPoolMgr.HasPicture(updated)
            ? GameObjectPoolMgr.GetSpriteByPathName(updated)
            : ResourceManager.Load<Sprite>(packaged);
    }
}
