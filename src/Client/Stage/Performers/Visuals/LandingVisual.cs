/*
 * Keeps an effect node under the dynamic root at the bullet's target position, scaled evenly by
 * the target size. Both fixed-point values are read again at each presentation update.
 */
namespace Skirmish.Client;

/// <summary>Marks the position where a thrown projectile will land.</summary>
public sealed class LandingVisual(ComThrowBullet bullet)
    : AttachedVisual(bullet.Entity, bullet.ThrowMeta.TargetEffect, bullet.Entity.SkinId)
{
    protected override SceneNode? Parent => GameStuff.DynRoot;
    protected override bool IsShown => true;

    public override void UpdatePresentation()
    {
        Node!.LocalPosition = SceneUtility.LogicToScenePos(bullet.TargetPos);
        Node.LocalScale = new(FixedMath.FixToFloat(bullet.TargetSize));
    }
}
