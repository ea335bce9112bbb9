namespace Skirmish.Battle;

/// <summary>Keeps an entity at the position of another one for a limited time.</summary>
public sealed class GaFollow : GameAction<GaFollowParam>
{
    private int _curTimeMs;

    public override bool Update()
    {
        if (Param.Source.Value is not { } follower || Param.Target.Value is not { } target)
            return false;

        _curTimeMs += Context.FrameSynchr.MsPerFrame;
        if (_curTimeMs >= Param.TimeMs)
            return false;

        var targetTransform = target.Transform2D;
        follower.Transform2D.SetPosition(targetTransform.Pos, TransformType.Effect, null);
        follower.Transform2D.HeightPos = targetTransform.HeightPos + FixedMath.FixMul(targetTransform.Height, Param.Anchor);
        return true;
    }

    protected override void OnStart() => _curTimeMs = 0;

    protected override void OnStop() => Param.Source.Value?.Transform2D.HeightPos = 0;
}

public sealed class GaFollowParam : GameActionParam
{
    public PoolObjectHandle<Entity> Source;
    public PoolObjectHandle<Entity> Target;
    public int TimeMs;

    /// <summary>The height at which the entity is held, as a fraction of the target's height.</summary>
    public long Anchor;
}
