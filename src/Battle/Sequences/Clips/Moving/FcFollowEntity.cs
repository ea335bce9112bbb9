/*
 * Places the entity at the target's position plus the offset, at the start and in each update. The
 * position is set, not added to, so other movements of the entity are overwritten. Both entities
 * are looked up each time.
 */
namespace Skirmish.Battle;

/// <summary>Keeps an entity at an offset from another one.</summary>
[ResMeta(typeof(FcFollowEntityMeta))]
public sealed class FcFollowEntity : FunctionClip<FcFollowEntity, FcFollowEntityMeta>
{
    /// <summary>
    /// The angle is not copied at the start, only from the first update on.
    /// </summary>
    public override void OnStart() => Follow(false);
    public override void OnUpdate(int timeMs) => Follow(Meta.AdjustDir);

    private void Follow(bool adjustDir)
    {
        if (Meta.Ent.GetEntity(Param) is not { } entity || Meta.Target.GetEntity(Param) is not { } target)
            return;

        // While the target is blocked, the entity keeps its position and its angle.
        if (Meta.CheckForbidMove && !target.Abnormity.CheckCanMove())
            return;

        entity.Transform2D.SetPosition(target.Transform2D.Pos + Meta.Offset.GetOffset(Param), Meta.TransType, null);
        if (adjustDir)
            entity.Transform2D.SetAngle(target.Transform2D.Angle, null);
    }
}

public class FcFollowEntityMeta
{
    public FsParamIndex Ent;
    public FsParamIndex Target = FsParamIndex.Param1;
    public FsOffsetParam Offset = new();
    public TransformType TransType = TransformType.Move;

    /// <summary>Pauses while the target cannot move.</summary>
    public bool CheckForbidMove;
    public bool AdjustDir;
}
