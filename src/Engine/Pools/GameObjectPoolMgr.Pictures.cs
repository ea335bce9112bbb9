namespace Skirmish.Engine;

public sealed partial class GameObjectPoolMgr
{
    private static readonly Dictionary<string, ItemSprite> DicItemSprite = [];

    /// <summary>Loads the file of an image by its path.</summary>
    public static Func<string, byte[]?> ReadPicture { get; set; } = Package.ReadBytes;

    /// <summary>False if the image is missing or damaged. The other methods then return a transparent one.</summary>
    public static bool HasPicture(string pathName) => GetPicture(pathName).IsLoaded;

    public static Sprite GetSpriteByPathName(string pathName, uint param1 = 0, uint param2 = 0) => GetPicture(pathName).sprite;

    public static Texture GetTextureByPathName(string pathName, uint param1 = 0, uint param2 = 0) => GetPicture(pathName).texture;

    /// <summary>Loads the image again, and updates the cache.</summary>
    public static void AddSpriteByPathName(string pathName, uint param1, uint param2) =>
        DicItemSprite[pathName] = ItemSprite.Creat(pathName, param1, param2);

    public static void ClearDicBagSprite() => DicItemSprite.Clear();

    private static ItemSprite GetPicture(string pathName)
    {
        if (!DicItemSprite.TryGetValue(pathName, out var picture))
            DicItemSprite[pathName] = picture = ItemSprite.Creat(pathName, 0, 0);
        return picture;
    }

    public sealed record ItemSprite(uint param1, uint param2, Sprite sprite, Texture texture)
    {
        public bool IsLoaded { get; private init; }

        /// <summary>If the image is missing or damaged, a transparent one is cached.</summary>
        public static ItemSprite Creat(string pathName, uint param1, uint param2)
        {
            var loaded = ReadPicture(pathName) is { Length: > 0 } file ? Texture.Decode(file, pathName) : null;
            var texture = loaded ? loaded : new Texture(31, 33) { ObjectName = pathName };
            return new(param1, param2, new(texture), texture) { IsLoaded = loaded };
        }
    }
}
