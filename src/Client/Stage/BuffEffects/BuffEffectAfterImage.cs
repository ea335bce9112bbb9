// Unmet: all who move are skeletons, which leave the pictures of BuffEffectGhost behind
namespace Skirmish.Client;

/// <summary>Particles in the outline of whoever carries the buff.</summary>
public sealed class BuffEffectAfterImage : BuffEffect
{
    private const string Outline = "Outline";

    public ParticleSystem AfterImagePs;

    public override void Initialize(EntityPerformerCtrl performer, Buff buff)
    {
        base.Initialize(performer, buff);
        var outline = performer.ModelObj is { } model && model.Child(Outline) is { } node ? node.Get<SpriteRenderer>() : null;
        AfterImagePs.SceneNode.SetActive(outline && outline.Sprite);
        if (outline && outline.Sprite)
            AfterImagePs.Sprite = outline.Sprite;
    }
}
