namespace Skirmish.Battle;

/// <summary>Teleports entities to a position.</summary>
[ResMeta(typeof(FcSetEntityPosMeta))]
public sealed class FcSetEntityPos : FunctionClipTick<FcSetEntityPos, FcSetEntityPosMeta>
{
    public override void OnTick()
    {
        foreach (var entity in Meta.Ent.GetEntities(Param, Meta.Cnt))
        {
            // An entity that cannot move also prevents those after it from being moved.
            if (Meta.CheckForbidMove && !entity.Abnormity.CheckCanMove())
                return;

            entity.Transform2D.SetPosition(Meta.Pos.GetPos(Param), TransformType.Warp, null);
        }
    }
}

public class FcSetEntityPosMeta : FunctionClipTickMeta
{
    public FsParamIndex Ent = FsParamIndex.Invalid;
    public FsIntParam Cnt = new() { Int = 1 };
    public FsPosParam Pos = new();

    /// <summary>Unused. Only kept for existing records: the entities are always teleported.</summary>
    public TransformType TransType;
    public bool CheckForbidMove;
}
