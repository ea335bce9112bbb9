/*
 * Resolves a bullet entity id into its type, range, layers, radius and speed. Set looks up the
 * entity's components once and fills the properties together, so they describe one id at a time.
 * Reset runs the same lookup with id 0.
 */
namespace Skirmish.Battle;

/// <summary>The properties of a bullet, read from its entity record.</summary>
public sealed class WeaponBulletInfo
{
    public uint BulletId { get; private set; }
    public BulletType BulletType { get; private set; }
    public ResMetaBullet? BulletMeta { get; private set; }
    public long ActiveDist => BulletMeta?.MaxDistance ?? 0;

    /// <summary>The layer of the bullet's targets: <see cref="PhysicsLayer.Body"/> or <see cref="PhysicsLayer.Unit"/>.</summary>
    public PhysicsLayer Mask { get; private set; }
    public PhysicsLayer BlockMask { get; private set; }
    public long Radius { get; private set; }
    public long Speed { get; private set; }

    public bool HitsBody => Mask == PhysicsLayer.Body;

    public void Reset() => Set(0);

    /// <summary>
    /// BulletMeta and BulletType must be assigned first, because Radius, Mask, BlockMask and
    /// GetMask read them.
    /// </summary>
    public void Set(uint bulletId)
    {
        BulletId = bulletId;
        var bullet = ComBase.GetComRes(bulletId, typeof(ComBullet));
        BulletMeta = bullet?.Meta as ResMetaBullet;
        BulletType = bullet?.Type is { } kind ? BulletTypeAttribute.Get(kind) : BulletType.None;
        Speed = ComBase.GetComMeta<ResMetaMovement>(bulletId)?.Speed ?? 0;
        // A throw bullet counts with its effect radius at the target, other bullets with their
        // physics radius.
        Radius = BulletMeta is ResMetaThrowBullet thrown ? thrown.TargetEffectRadius : ComPhysics2D.GetPhysicsRadius(bulletId);
        Mask = BulletMeta == null ? 0 : GetMask(ComBase.GetComMeta<ResMetaPhysics2D>(bulletId));
        BlockMask = BulletMeta == null || BulletMeta.CheckFlag(BulletFlag.HitThroughBlock) ? 0 : PhysicsLayer.BulletBlock;
    }

    private PhysicsLayer GetMask(ResMetaPhysics2D? physics)
    {
        if (BulletType != BulletType.Direction || physics == null)
            return PhysicsLayer.Unit;

        // Either mask is enough. Only a Direction bullet with Unit in neither mask gets Body.
        var hitsUnits = PhysicsUtility.Check(physics.TargetMask | physics.TargetCMask, PhysicsLayer.Unit);
        return hitsUnits ? PhysicsLayer.Unit : PhysicsLayer.Body;
    }
}
