namespace Skirmish.Battle;

/// <summary>Scales a visual along a curve. It keeps its last size.</summary>
[ResMeta(typeof(FcGoScaleCurveMeta))]
public sealed class FcGoScaleCurve : FunctionClip<FcGoScaleCurve, FcGoScaleCurveMeta>
{
    private IVisual? _visual;

    public override void OnStart() => _visual = Meta.GoIdx.GetGameObject(Param);

    public override void OnUpdate(int timeMs) =>
        _visual?.SetScale(FixedMath.FixMul(Meta.Curve.Evaluate(GetTimeRatio(timeMs)), Meta.BaseScale.GetLength(Param)));

    public override void OnStop() => _visual = null;
}

public class FcGoScaleCurveMeta
{
    public FsParamIndex GoIdx;
    public FsLengthParam BaseScale = new() { Len = 1_000_000 };

    /// <summary>The scale over the duration of the clip, from 0 to 1.</summary>
    public CurveLine Curve = new();
}
