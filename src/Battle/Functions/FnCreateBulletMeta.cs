/*
 * Holds plain settings for bullets; the record id and count start at 0, the owner at the
 * executor's owner.
 */
namespace Skirmish.Battle;

public class FnCreateBulletMeta
{
    public EntitySelection Owner = EntitySelection.ExecuterOwner;
    [ResId(typeof(EntityRes))] public uint BulletResId;
    public int BulletCount;
    public CreateBulletDir Dir;
    [FixedRad] public long DirAngle;
    [FixedRad] public long Angle = 6_283_184;
    public EntitySelection Target;
    public EntitySelection Ignore;
}
