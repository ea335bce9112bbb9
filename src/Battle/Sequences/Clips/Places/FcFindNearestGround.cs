namespace Skirmish.Battle;

/// <summary>Stores the nearest position where an entity can stand, optionally limited to a circle.</summary>
[ResMeta(typeof(FcFindNearestGroundMeta))]
public sealed class FcFindNearestGround : FunctionClipTick<FcFindNearestGround, FcFindNearestGroundMeta>
{
    private readonly Func<int, int, bool> _canStand;
    private Vector2d _center;
    private long _sqrRadius;

    public FcFindNearestGround() => _canStand = CanStand;

    public override void OnTick()
    {
        if (Meta.StoreIndex == FsParamIndex.Invalid)
            return;

        _center = Meta.ValidCenter.GetPos(Param);
        _sqrRadius = FixedMath.FixSquare(Meta.ValidRadius.GetLength(Param) + FixedMath.Half);
        var radius = Meta.Ent.GetEntity(Param)?.Physics2D?.Radius ?? Meta.Radius.GetLength(Param);
        Param.SetVector((int)Meta.StoreIndex, Context.Map.FindNearestPos(Meta.Pos.GetPos(Param), _canStand, radius));
    }

    private bool CanStand(int x, int y) => Context.Map.CheckGridHasGround(x, y) && IsInCircle(x, y);

    private bool IsInCircle(int x, int y) =>
        Meta.ValidCenter.Type == PosParamType.None
        || new IntVec2(x, y).Center.SqrDistance(_center) <= _sqrRadius;
}

public class FcFindNearestGroundMeta : FunctionClipTickMeta
{
    /// <summary>The entity that must fit at the position. If it has no collider, <see cref="Radius"/> is used.</summary>
    public FsParamIndex Ent;
    public FsLengthParam Radius = new();
    public FsPosParam Pos = new();
    public FsParamIndex StoreIndex = FsParamIndex.Invalid;
    public FsPosParam ValidCenter = new();
    public FsLengthParam ValidRadius = new();
}
