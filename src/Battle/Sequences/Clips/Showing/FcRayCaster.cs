namespace Skirmish.Battle;

/// <summary>A beam of parallel rays, which repeatedly runs functions on the entities that it hits.</summary>
[ResMeta(typeof(FcRayCastorMeta))]
public sealed class FcRayCaster : VisualClip<FcRayCaster, FcRayCastorMeta>
{
    private readonly PoolObjectHandleList<Entity> _hits = [];
    private readonly Action<SimCollider> _addHit;
    private int _accTimeMs;

    public FcRayCaster() => _addHit = collider =>
    {
        if (collider.UserData is Entity entity && !_hits.Contains(entity))
            _hits.Add(entity);
    };

    /// <summary>The current length of the beam.</summary>
    public long Reach { get; private set; }

    public override void OnStart()
    {
        _accTimeMs = 0;
        Reach = 0;
        base.OnStart();
    }

    public override void OnUpdate(int timeMs)
    {
        var count = Math.Max(1, Meta.RayCount);
        var rays = new RayRow(
            Meta.Pos.GetPos(Param), Vector2d.CreateRotation(Meta.Angle), count, -(count - 1) * Meta.RayStep / 2, Meta.RayStep,
            Meta.IgnoreStart);
        Reach = rays.GetReach(Context.CollisionMgr, Meta.Dist, Meta.Block);

        // Runs at most once per frame. The remaining time is kept for the next one.
        _accTimeMs += FrameMs;
        if (_accTimeMs >= Meta.ItvMs)
        {
            _accTimeMs -= Meta.ItvMs;
            HitAll(rays);
        }

        base.OnUpdate(timeMs);
    }

    protected override void Warmup(FcRayCastorMeta meta, uint skinId)
    {
        Warmupper.WarmupArtRes(meta.PsRes, skinId, 1);
        Warmupper.WarmupFunction(meta.StayFunc, skinId);
    }

    private void HitAll(in RayRow rays)
    {
        if (Meta.Executer.GetEntity(Param) == null)
            return;

        _hits.Clear();
        rays.Cast(Context.CollisionMgr, Reach, Meta.Target, null, _addHit);
        for (var i = 0; i < _hits.Count; i++)
        {
            if (Meta.Executer.GetEntity(Param) is { } executor)
                FunctionManager.ExecFunction(Meta.StayFunc, Context, executor, _hits[i]);
        }

        _hits.Clear();
    }
}

public class FcRayCastorMeta
{
    /// <summary>Read again in each frame.</summary>
    public FsPosParam Pos = new();
    [FixedRad] public long Angle;
    public long Dist;

    /// <summary>Ignores colliders that contain the start of the beam.</summary>
    public bool IgnoreStart;
    public int RayCount = 1;

    /// <summary>The distance between two rays.</summary>
    public long RayStep = 200_000;
    public PhysicsLayer Target;

    /// <summary>The layers that stop the beam.</summary>
    public PhysicsLayer Block;
    public FsParamIndex Executer;
    public int ItvMs = 500;
    public FunctionRes[] StayFunc = [];

    /// <summary>The particle effect of the beam. Its template must point up, and is rotated to the direction of the beam.</summary>
    public string PsRes = "";
}
