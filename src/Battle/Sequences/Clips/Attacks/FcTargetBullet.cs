namespace Skirmish.Battle;

/// <summary>Fires a bullet at each target.</summary>
[ResMeta(typeof(FcTargetBulletMeta))]
public sealed class FcTargetBullet : BulletClip<FcTargetBullet, FcTargetBulletMeta>
{
    public override void OnTick()
    {
        if (Meta.Owner.GetEntity(Param) is not { } owner)
            return;

        var info = Describe(owner, Meta.Height);
        var ignored = Meta.IgnoreEnt.GetEntity(Param)?.Unit;
        var distance = Meta.Dist.GetLength(Param);
        for (var i = 0; i < Meta.Count; i++)
        {
            if (Meta.Target.GetEntity(Param, i)?.Unit is not { } unit)
                continue;

            var data = BulletDynamicData.CreateBulletData(owner, unit);
            Fire(info, data with { IgnoreTarget = ignored, AtkDistance = distance }, i);
        }
    }
}

public class FcTargetBulletMeta : BulletClipMeta
{
    /// <summary>Kept for stored records; the bullet's own record decides.</summary>
    public DamageType AtkType = DamageType.Magical;
    public FsParamIndex Owner;
    public FsParamIndex Target;
    public FsParamIndex IgnoreEnt = FsParamIndex.Invalid;

    /// <summary>Of targets.</summary>
    public int Count = 1;

    /// <summary>0 for that of the bullet's record.</summary>
    public FsLengthParam Dist = new() { Type = LengthParamType.None };
    public long Height;
}
