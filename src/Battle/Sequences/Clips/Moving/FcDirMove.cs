/*
 * Moves an entity by one step per update. The direction and the speed are read from the parameters
 * each time, so they can change while the clip runs, whereas the entity is looked up once, at the
 * start. A zero direction means no step and no turn.
 */
namespace Skirmish.Battle;

/// <summary>Moves an entity in a direction, which may change meanwhile.</summary>
[ResMeta(typeof(FcDirMoveMeta))]
public sealed class FcDirMove : FunctionClip<FcDirMove, FcDirMoveMeta>
{
    private PoolObjectHandle<Entity> _entity;

    public override void OnStart()
    {
        _entity = Meta.Ent.GetEntity(Param);
        if (_entity.Value is not { } entity)
            return;

        if (Meta.AdjustDir && Meta.Dir.GetDir(Param) is var dir && dir.NotZero())
            entity.Transform2D.SetDirection(dir, null);

        StorePos(entity);
    }

    public override void OnUpdate(int timeMs)
    {
        if (_entity.Value is not { } entity)
            return;

        if (Meta.Dir.GetDir(Param) is var dir && dir.NotZero())
            Move(entity, dir);

        // Stored even without a step, since something else can have moved the entity.
        StorePos(entity);
    }

    public override void OnStop()
    {
        if (_entity.Value is { } entity)
            StorePos(entity);

        _entity = default;
    }

    private void Move(Entity entity, Vector2d dir)
    {
        if (Meta.AdjustDir)
            entity.Transform2D.SetDirection(dir, null);

        var speed = Meta.Speed.GetLength(Param);
        // The parameter is a factor here, and the entity's current attribute supplies the speed.
        if (Meta.SpeedRatio)
            speed = FixedMath.FixMul(speed, entity.Attr.GetAttrValue(AttrType.MoveSpeed));

        // Converts the speed per second to one frame. Multiplying first keeps precision in the
        // integer division: 1999 with a frame of 50 ms gives 99, while dividing first would give
        // 50.
        entity.Transform2D.ChangePosition(dir.FixMul(speed * FrameMs / 1000), Meta.TransType, null);
    }

    private void StorePos(Entity entity) => Param.SetVector((int)Meta.StorePos, entity.Transform2D.Pos);
}

public class FcDirMoveMeta
{
    public FsParamIndex Ent = FsParamIndex.Invalid;
    public TransformType TransType = TransformType.Move;
    public FsDirParam Dir = new();

    /// <summary>In units per second, or as a multiple of the entity's own speed if <see cref="SpeedRatio"/> is set.</summary>
    public FsLengthParam Speed = new();
    public bool SpeedRatio;
    public bool AdjustDir;
    public FsParamIndex StorePos = FsParamIndex.Invalid;
}
