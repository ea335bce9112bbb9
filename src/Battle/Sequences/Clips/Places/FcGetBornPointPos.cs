/*
 * Finds the spawn area by the entity's CampId, so entities of one camp share a centre. Without an
 * entity, the slot keeps its previous value.
 */
namespace Skirmish.Battle;

/// <summary>Stores the centre of an entity's spawn area.</summary>
[ResMeta(typeof(FcGetBornPointPosMeta))]
public sealed class FcGetBornPointPos : FunctionClipTick<FcGetBornPointPos, FcGetBornPointPosMeta>
{
    public override void OnTick()
    {
        if (Meta.Tgt.GetEntity(Param) is { } entity)
            Param.SetVector((int)Meta.StoreIdx, Context.Map.GetBornPointCenter(entity.CampId));
    }
}

public class FcGetBornPointPosMeta : FunctionClipTickMeta
{
    public FsParamIndex Tgt;
    public FsParamIndex StoreIdx;
}
