namespace Skirmish.Battle;

/// <summary>Stores a vector that is scaled along a curve over the duration of the clip.</summary>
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
    /// <summary>Read again in each frame.</summary>
    public FsParamIndex Vec;
    public CurveLine Curve = new();
    public FsParamIndex StoreIndex = FsParamIndex.Invalid;
}
