namespace Skirmish.Battle;

/// <summary>Puts entities to one place.</summary>
[ResMeta(typeof(FcSetEntityPosMeta))]
public sealed class FcSetEntityPos : FunctionClipTick<FcSetEntityPos, FcSetEntityPosMeta>
{
    public override void OnTick()
    {
        foreach (var entity in Meta.Ent.GetEntities(Param, Meta.Cnt))
        {
            // Whoever is held also holds those after it.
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

    /// <summary>Kept for stored records; the entities always warp.</summary>
    public TransformType TransType;
    public bool CheckForbidMove;
}
