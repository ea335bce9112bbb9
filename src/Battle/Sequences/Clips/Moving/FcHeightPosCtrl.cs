namespace Skirmish.Battle;

/// <summary>Lifts an entity along a curve and puts it down in the end.</summary>
[ResMeta(typeof(FcHeightPosCtrlMeta))]
public sealed class FcHeightPosCtrl : FunctionClip<FcHeightPosCtrl, FcHeightPosCtrlMeta>
{
    private PoolObjectHandle<Entity> _entity;

    public override void OnStart()
    {
        _entity = Meta.OwnerIndex.GetEntity(Param);
        Lift(0);
    }

    public override void OnUpdate(int timeMs) => Lift(GetTimeRatio(timeMs));

    public override void OnStop()
    {
        _entity.Value?.Transform2D.HeightPos = 0;
        _entity = default;
    }

    private void Lift(long ratio) =>
        _entity.Value?.Transform2D.HeightPos = FixedMath.FixMul(Meta.Curve.Evaluate(ratio), Meta.Mul.GetLength(Param));
}

public class FcHeightPosCtrlMeta
{
    public FsParamIndex OwnerIndex;

    /// <summary>The height over the time of the clip, which is 1.</summary>
    public CurveLine Curve = new();
    public FsLengthParam Mul = new() { Len = 1_000_000 };
}
