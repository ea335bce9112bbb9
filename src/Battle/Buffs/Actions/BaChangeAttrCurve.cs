namespace Skirmish.Battle;

/// <summary>Changes an attribute along a curve while the buff lasts.</summary>
[ResMeta(typeof(BaChangeAttrCurveMeta))]
public sealed class BaChangeAttrCurve : AttrBuffAction<BaChangeAttrCurveMeta>
{
    private long _applied;

    public override void UpdateFrame()
    {
        Revert(_applied);
        ApplyCurve(GetCurvePosition());
    }

    protected override void OnStart() => ApplyCurve(0);
    protected override void OnStop() => Revert(_applied);

    private void ApplyCurve(long position)
    {
        _applied = Meta.Curve.Evaluate(position);
        Apply(_applied);
    }

    // For a buff without a life time, both ratios are 0.
    private long GetCurvePosition() => Meta.Mode switch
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
    /// <summary>Elapsed fraction of the life time. More than 1.0 if the buff was refreshed.</summary>
    LastTimeRatio,
    LeftTimeRatio,

    /// <summary>Elapsed time in seconds.</summary>
    LastTime,
}
