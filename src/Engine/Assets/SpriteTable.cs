namespace Skirmish.Engine;

/// <summary>Sprites by name, collected from several folders.</summary>
public sealed class SpriteTable : DataAsset
{
    private readonly Dictionary<string, Sprite?> _spriteTable = [];

    /// <summary>Art folders. If several folders contain the same name, the last one wins.</summary>
    public string[] IncludeAssets = [];

    /// <summary>Returns null if no folder contains the image.</summary>
    public Sprite? GetSprite(string spriteName)
    {
        if (_spriteTable.TryGetValue(spriteName, out var sprite))
            return sprite;

        var folder = IncludeAssets.LastOrDefault(folder => Package.Find($"art/{folder}/{spriteName}") != null);
        return _spriteTable[spriteName] = folder == null ? null : ResourceManager.Load<Sprite>($"{folder}/{spriteName}");
    }
}
