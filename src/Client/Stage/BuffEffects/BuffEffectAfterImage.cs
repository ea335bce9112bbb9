// Unmet: all who move are skeletons, which leave the pictures of BuffEffectGhost behind
namespace Skirmish.Client;

/// <summary>Particles in the outline of whoever carries the buff.</summary>
public sealed class BuffEffectAfterImage : BuffEffect
{
    private const string Outline = "Outline";

    public ParticleSystem AfterImagePs;

    protected override void OnInitModel()
    {
        var outline = Performer!.ModelObj is { } model && model.Child(Outline) is { } node ? node.Get<SpriteRenderer>() : null;
        AfterImagePs.SceneNode.SetActive(outline && outline.Sprite);
        if (outline && outline.Sprite)
            AfterImagePs.Sprite = outline.Sprite;
    }
}
