// Unreachable: moving entities have skeletons, which use BuffEffectGhost instead
namespace Skirmish.Client;

/// <summary>Emits particles in the shape of the entity that has the buff.</summary>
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
