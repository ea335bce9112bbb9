namespace Skirmish.Battle;

/// <summary>Changes attributes of its entity over time, along curves that start at the entity's creation.</summary>
[ResMeta(typeof(ResAttrCurve))]
public sealed class ComAttrCurve : ComBase<ResAttrCurve>, IFrameUpdator
{
    private int _startFrame;
    private int _lastEffectFrame;

    public void UpdateFrame()
    {
        ApplyCurves(true);
        _lastEffectFrame = FrameSynchr.CurrentFrame - _startFrame;
        ApplyCurves(false);
    }

    // Apply the first value now, before the entity is enabled.
    protected override void OnInitialize(EntityCreateInfo createInfo)
    {
        _startFrame = FrameSynchr.CurrentFrame;
        _lastEffectFrame = 0;
        ApplyCurves(false);
    }

    protected override void OnUninitialize() => ApplyCurves(true);
    protected override void OnEnable() => UpdateAt(FrameUpdatePriority.Common);

    private void ApplyCurves(bool revert)
    {
        var timeMs = _lastEffectFrame * FrameSynchr.MsPerFrame;
        foreach (var item in Meta.Curves)
            Entity.Attr.ChangeAttr(item.AttrType, item.AttrParam, item.GetValue(timeMs), Entity, revert);
    }
}

public class ResAttrCurve
{
    public AttrCurve[] Curves = [];
}

public class AttrCurve
{
    public AttrType AttrType;
    public AttrParam AttrParam = AttrParam.Mul1;

    /// <summary>The duration of the curve.</summary>
    public int TimeMs = 1000;
    public CurveLine Curve = new();

    /// <summary>Without a duration, the end of the curve is used.</summary>
    public long GetValue(int timeMs) => Curve.Evaluate(TimeMs == 0 ? FixedMath.One : timeMs * FixedMath.One / TimeMs);
}
