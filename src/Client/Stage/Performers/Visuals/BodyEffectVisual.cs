namespace Skirmish.Client;

/// <summary>An effect at the center of an entity, which shows that something is ready or active.</summary>
public sealed class BodyEffectVisual(IBodyEffect effect) : AttachedVisual(effect.Entity, effect.Path, effect.SkinId)
{
    protected override SceneNode? Parent => Owner.Performer?.ScaleNode;
    protected override bool IsShown => effect.IsShown;

    public override void UpdatePresentation() =>
        Node!.LocalPosition = new(0, FixedMath.FixToFloat(Owner.Transform2D.LocalHeight) / 2, 0);
}
