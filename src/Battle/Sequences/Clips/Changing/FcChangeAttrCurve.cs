namespace Skirmish.Battle;

/// <summary>Changes an attribute along a curve while the clip runs. The change is reverted at the end.</summary>
[ResMeta(typeof(FcChangeAttrCurveMeta))]
public sealed class FcChangeAttrCurve : FunctionClip<FcChangeAttrCurve, FcChangeAttrCurveMeta>
{
    private PoolObjectHandle<Entity> _entity;
    private long _lastRatio;

    public override void OnStart()
    {
        _entity = Meta.OwnerIndex.GetEntity(Param);
        Apply(0);
    }

    public override void OnUpdate(int timeMs)
    {
        Revert();
        Apply(GetTimeRatio(timeMs));
    }

    public override void OnStop()
    {
        Revert();
        _entity = default;
    }

    private void Apply(long ratio)
    {
        _lastRatio = ratio;
        Change(false);
    }

    private void Revert() => Change(true);

    private void Change(bool revert)
    {
        var value = FixedMath.FixMul(Meta.Curve.Evaluate(_lastRatio), Meta.Scale.GetLength(Param));
        _entity.Value?.Attr.ChangeAttr(Meta.AttrType, Meta.ChangeParam, value, null, revert);
    }
}

public class FcChangeAttrCurveMeta
{
    public FsParamIndex OwnerIndex;
    public AttrType AttrType;
    public AttrParam ChangeParam;

    /// <summary>The change by the elapsed fraction of the clip, from 0 to 1. Multiplied by <see cref="Scale"/>.</summary>
    public CurveLine Curve = new();
    public FsLengthParam Scale = new() { Len = 1_000_000 };
}
