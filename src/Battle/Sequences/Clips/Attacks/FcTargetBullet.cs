namespace Skirmish.Battle;

/// <summary>Fires a bullet at each target.</summary>
[ResMeta(typeof(FcTargetBulletMeta))]
public sealed class FcTargetBullet : BulletClip<FcTargetBullet, FcTargetBulletMeta>
{
    public override void OnTick()
    {
        if (Meta.Owner.GetEntity(Param) is not { } owner)
            return;

        var info = CreateInfo(owner, Meta.Height);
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
    /// <summary>Unused. Only kept for existing records: the damage type is set in the bullet's record.</summary>
    public DamageType AtkType = DamageType.Magical;
    public FsParamIndex Owner;
    public FsParamIndex Target;
    public FsParamIndex IgnoreEnt = FsParamIndex.Invalid;

    /// <summary>The number of targets.</summary>
    public int Count = 1;

    /// <summary>0 for the value of the bullet's record.</summary>
    public FsLengthParam Dist = new() { Type = LengthParamType.None };
    public long Height;
}
