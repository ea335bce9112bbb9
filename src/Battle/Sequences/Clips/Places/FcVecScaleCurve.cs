namespace Skirmish.Battle;

/// <summary>Notes a vector as long as a curve says, which runs over the time of the clip.</summary>
[ResMeta(typeof(FcVecScaleCurveMeta))]
public sealed class FcVecScaleCurve : FunctionClip<FcVecScaleCurve, FcVecScaleCurveMeta>
{
    public override void OnStart() => Store(0);
    public override void OnUpdate(int timeMs) => Store(GetTimeRatio(timeMs));
    public override void OnStop() => Store(FixedMath.One);

    private void Store(long time) =>
        Param.SetVector((int)Meta.StoreIndex, Meta.Vec.GetVector(Param).FixMul(Meta.Curve.Evaluate(time)));
}

public class FcVecScaleCurveMeta
{
    /// <summary>Read anew each time.</summary>
    public FsParamIndex Vec;
    public CurveLine Curve = new();
    public FsParamIndex StoreIndex = FsParamIndex.Invalid;
}
