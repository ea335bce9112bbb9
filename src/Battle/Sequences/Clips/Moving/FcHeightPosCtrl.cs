namespace Skirmish.Battle;

/// <summary>Changes the height of an entity along a curve, and puts it on the ground at the end.</summary>
[ResMeta(typeof(FcHeightPosCtrlMeta))]
public sealed class FcHeightPosCtrl : FunctionClip<FcHeightPosCtrl, FcHeightPosCtrlMeta>
{
    private PoolObjectHandle<Entity> _entity;

    public override void OnStart()
    {
        _entity = Meta.OwnerIndex.GetEntity(Param);
        SetHeight(0);
    }

    public override void OnUpdate(int timeMs) => SetHeight(GetTimeRatio(timeMs));

    public override void OnStop()
    {
        _entity.Value?.Transform2D.HeightPos = 0;
        _entity = default;
    }

    private void SetHeight(long ratio) =>
        _entity.Value?.Transform2D.HeightPos = FixedMath.FixMul(Meta.Curve.Evaluate(ratio), Meta.Mul.GetLength(Param));
}

public class FcHeightPosCtrlMeta
{
    public FsParamIndex OwnerIndex;

    /// <summary>The height over the duration of the clip, from 0 to 1.</summary>
    public CurveLine Curve = new();
    public FsLengthParam Mul = new() { Len = 1_000_000 };
}
