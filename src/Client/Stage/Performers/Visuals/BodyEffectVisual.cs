namespace Skirmish.Client;

/// <summary>Tells on the middle of an entity that something is ready, or at work.</summary>
public sealed class BodyEffectVisual(IBodyEffect effect) : AttachedVisual(effect.Entity, effect.Path, effect.SkinId)
{
    protected override SceneNode? Parent => Owner.Performer?.ScaleNode;
    protected override bool IsShown => effect.IsShown;

    public override void UpdatePresentation() =>
        Node!.LocalPosition = new(0, FixedMath.FixToFloat(Owner.Transform2D.LocalHeight) / 2, 0);
}
