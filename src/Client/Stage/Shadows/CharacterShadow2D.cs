// Unreachable: fighters use the shadows of ShadowType
namespace Skirmish.Client;

/// <summary>A sprite as shadow below a character. Only its colour depends on the light.</summary>
public sealed class CharacterShadow2D : Shadow2D
{
    public SpriteRenderer Sprite;

    public override void UpdateShadow(Light2D light) => Sprite.Color = light.ShadowColor;
}
