namespace Skirmish.Engine;

/// <summary>Sprites under one name each, wherever their pictures lie.</summary>
public sealed class SpriteTable : DataAsset
{
    private readonly Dictionary<string, Sprite?> _spriteTable = [];

    /// <summary>Folders of the art. Of pictures that have the same name, that of the last folder counts.</summary>
    public string[] IncludeAssets = [];

    /// <summary>Null when none of the folders has such a picture.</summary>
    public Sprite? GetSprite(string spriteName)
    {
        if (_spriteTable.TryGetValue(spriteName, out var sprite))
            return sprite;

        var folder = IncludeAssets.LastOrDefault(folder => Package.Find($"art/{folder}/{spriteName}") != null);
        return _spriteTable[spriteName] = folder == null ? null : ResourceManager.Load<Sprite>($"{folder}/{spriteName}");
    }
}
