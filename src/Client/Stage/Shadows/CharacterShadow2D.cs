// Unmet: fighters have the shadows that ShadowType names
namespace Skirmish.Client;

/// <summary>A picture below somebody's feet, which only takes the colour.</summary>
public sealed class CharacterShadow2D : Shadow2D
{
    public SpriteRenderer Sprite;

    public override void UpdateShadow(Light2D light) => Sprite.Color = light.ShadowColor;
}
