namespace Skirmish.Battle;

/// <summary>Lets something that is shown grow and shrink along a curve. It keeps its last size.</summary>
[ResMeta(typeof(FcGoScaleCurveMeta))]
public sealed class FcGoScaleCurve : FunctionClip<FcGoScaleCurve, FcGoScaleCurveMeta>
{
    private IVisual? _shown;

    public override void OnStart() => _shown = Meta.GoIdx.GetGameObject(Param);

    public override void OnUpdate(int timeMs) =>
        _shown?.SetScale(FixedMath.FixMul(Meta.Curve.Evaluate(GetTimeRatio(timeMs)), Meta.BaseScale.GetLength(Param)));

    public override void OnStop() => _shown = null;
}

public class FcGoScaleCurveMeta
{
    public FsParamIndex GoIdx;
    public FsLengthParam BaseScale = new() { Len = 1_000_000 };

    /// <summary>The scale over the time of the clip, which is 1.</summary>
    public CurveLine Curve = new();
}
