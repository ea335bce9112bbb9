namespace Skirmish.Battle;

/// <summary>Fires volleys of bullets in given directions. The bullets of a volley are spread by angle and width.</summary>
[ResMeta(typeof(FcDirBulletMeta))]
public sealed class FcDirBullet : BulletClip<FcDirBullet, FcDirBulletMeta>
{
    public override void OnTick()
    {
        if (Meta.OwnerIdx.GetEntity(Param) is not { } owner)
            return;

        var height = Meta.Height.GetLength(Param);
        var info = CreateInfo(owner, Meta.RealHeight ? 0 : height);
        if (Meta.RealHeight)
            info.Pos.y += height;

        var start = info.Pos;
        var count = Meta.Cnt.GetInt(Param);
        for (var i = 0; i < count; i++)
            FireVolley(info, start, i);
    }

    private void FireVolley(EntityCreateInfo info, Vector2d start, int volley)
    {
        var count = Meta.BulletCnt.GetInt(Param);
        var centerAngle = Meta.TargetDir.GetAngle(Param, volley);
        var (first, step) = BulletFan.Spread(Meta.Angle.GetRad(Param), count);
        var stepRotation = Vector2d.CreateRotation(step);
        var halfGap = BulletFan.GetHalfGap(centerAngle, Meta.Width.GetLength(Param), count);
        var group = count > 1 && Meta.Group ? BulletGroup.Alloc() : null;
        var data = new BulletDynamicData
        {
            Group = group,
            AtkDistance = Meta.Dist.GetLength(Param),
            IgnoreTarget = Meta.IgnoreIdx.GetEntity(Param)?.Unit,
            TargetDirAxis = Vector2d.CreateRotation(centerAngle + first),
        };

        start += Vector2d.CreateRotation(centerAngle).FixMul(Meta.Offset.GetLength(Param));
        info.Angle = centerAngle + first;
        for (var i = 0; i < count; i++)
        {
            info.Pos = start + halfGap * (2 * i - count + 1);
            Fire(info, data, volley * count + i);

            // Rotate the previous direction step by step, so that rounding errors are the same on all clients.
            data.TargetDirAxis = data.TargetDirAxis.Rotated(stepRotation);
            info.Angle += step;
        }

        if (group is { RefCnt: 0 })
            group.Recycle();
    }
}

public class FcDirBulletMeta : BulletClipMeta
{
    public FsParamIndex OwnerIdx;

    /// <summary>Read again for each volley, from consecutive slots.</summary>
    public FsDirParam TargetDir = new();

    /// <summary>The number of volleys.</summary>
    public FsIntParam Cnt = new() { Int = 1 };
    public FsParamIndex IgnoreIdx = FsParamIndex.Invalid;

    /// <summary>The number of bullets in each volley.</summary>
    public FsIntParam BulletCnt = new() { Int = 1 };

    /// <summary>Each volley hits a unit only once.</summary>
    public bool Group;

    /// <summary>0 for the value of the bullet's record.</summary>
    public FsLengthParam Dist = new() { Type = LengthParamType.None };
    public FsLengthParam Offset = new();
    public FsRadParam Angle = new();
    public FsLengthParam Width = new();
    public FsLengthParam Height = new();

    /// <summary>The height moves the start position up on the map, instead of lifting the bullet off the ground.</summary>
    public bool RealHeight;
}
