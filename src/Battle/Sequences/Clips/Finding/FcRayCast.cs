namespace Skirmish.Battle;

/// <summary>Finds the entities in a beam.</summary>
[ResMeta(typeof(FcRayCastMeta))]
public sealed class FcRayCast : CastClip<FcRayCast, FcRayCastMeta>
{
    public override void OnTick()
    {
        if (Executor != null)
            base.OnTick();
    }

    protected override void Cast()
    {
        var rays = GetRays();
        var length = Meta.Dist.GetLength(Param);
        if (Meta.Block != 0)
            length = rays.GetReach(Context.CollisionMgr, length, Meta.Block);

        Param.SetLong((int)Meta.DistStoreIdx, length);
        rays.Cast(Context.CollisionMgr, length, Meta.Mask, CanHit, AddHit);
    }

    protected override void Exec(Entity? target) =>
        FunctionManager.ExecFunctionExt(Meta.Fn, Sequnece.FnExtInfo, Context, Executor, target);

    private RayRow GetRays()
    {
        var start = Meta.Pos.GetPos(Param) + new Vector2d(0, Meta.Height.GetLength(Param));
        var (dir, width) = (Meta.Dir.GetDir(Param), Meta.Width.GetLength(Param));
        return Meta.RayCount > 1
            ? new(start, dir, Meta.RayCount, -width / 2, width / (Meta.RayCount - 1), Meta.IgnoreStart)
            : new(start, dir, 1, 0, 0, Meta.IgnoreStart);
    }
}

public class FcRayCastMeta : CastClipMeta
{
    public FsLengthParam Height = new();

    /// <summary>Ignores colliders that contain the start of the beam.</summary>
    public bool IgnoreStart;
    public FsLengthParam Dist = new();

    /// <summary>The total width, over which the rays are spread.</summary>
    public FsLengthParam Width = new();
    public int RayCount = 1;

    /// <summary>The layers that stop the beam.</summary>
    public PhysicsLayer Block;

    /// <summary>The slot for the length that the beam reached.</summary>
    public FsParamIndex DistStoreIdx = FsParamIndex.Invalid;
}
