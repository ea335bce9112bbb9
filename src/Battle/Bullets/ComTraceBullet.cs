/*
 * Raises the MoveSpeed attribute in each chase frame by that frame's share of SpeedInc, which is
 * an amount per second.
 */
namespace Skirmish.Battle;

/// <summary>Follows its target, optionally with increasing speed.</summary>
[ResMeta(typeof(ResTraceBullet))]
public class ComTraceBullet : ComHomingBullet
{
    protected override void OnChase()
    {
        if (TraceMeta.SpeedInc > 0)
            Entity.Attr.ChangeAttr(AttrType.MoveSpeed, AttrParam.Add1, TraceMeta.SpeedInc * FrameSynchr.MsPerFrame / 1000, Entity, false);
    }
}
