/*
 * Colours the listed sprites for the current side; default colours keep each sprite's alpha, while
 * custom ones replace it as well.
 */
namespace Skirmish.Client;

public sealed class SpriteCampColorizer : CampColorizerImpl
{
    public SpriteColor[] Sprites = [];

    protected override void Refresh()
    {
        foreach (var entry in Sprites)
        {
            if (entry.Spr)
                entry.Spr.Color = entry.Of(_campIdx, entry.Spr.Color);
        }
    }

    [TemplatePart]
    public sealed class SpriteColor : CampTint
    {
        public SpriteRenderer? Spr;
    }
}
