namespace Skirmish.Battle;

/// <summary>Changes an attribute along a curve over the time of the buff.</summary>
[ResMeta(typeof(BaChangeAttrCurveMeta))]
public sealed class BaChangeAttrCurve : AttrBuffAction<BaChangeAttrCurveMeta>
{
    private long _applied;

    public override void UpdateFrame()
    {
        Revert(_applied);
        Follow(GetPlace());
    }

    protected override void OnStart() => Follow(0);
    protected override void OnStop() => Revert(_applied);

    private void Follow(long place)
    {
        _applied = Meta.Curve.Evaluate(place);
        Apply(_applied);
    }

    // A buff without end stays at the beginning of a curve over its life time.
    private long GetPlace() => Meta.Mode switch
    {
        CurveEvaluateMode.LastTimeRatio => FixedMath.FixDiv(Buff.LastTimeMs, Buff.LifeTimeMs),
        CurveEvaluateMode.LeftTimeRatio => FixedMath.FixDiv(Buff.LeftTimeMs, Buff.LifeTimeMs),
        CurveEvaluateMode.LastTime => Buff.LastTimeMs * 1000L,
        _ => 0,
    };
}

public class BaChangeAttrCurveMeta : AttrBuffActionMeta
{
    public CurveLine Curve = new();
    public CurveEvaluateMode Mode;
}

public enum CurveEvaluateMode
{
    /// <summary>The share of the life time since the buff began; more than 1.0 when it was refreshed.</summary>
    LastTimeRatio,
    LeftTimeRatio,

    /// <summary>In seconds.</summary>
    LastTime,
}
