/*
 * Resolves the id at each tick, so it can come from a parameter, and writes the entity manager's
 * answer straight to the slot.
 */
namespace Skirmish.Battle;

/// <summary>Stores the first entity with the given record id.</summary>
[ResMeta(typeof(FcGetEntityByResIdMeta))]
public sealed class FcGetEntityByResId : FunctionClipTick<FcGetEntityByResId, FcGetEntityByResIdMeta>
{
    public override void OnTick() =>
        Param.SetEntity((int)Meta.StoreIndex, Context.EntityMgr.GetEntityByResId(Meta.EntResId.GetId(Param)));
}

public class FcGetEntityByResIdMeta : FunctionClipTickMeta
{
    public FsIdParam EntResId = new();
    public FsParamIndex StoreIndex = FsParamIndex.Invalid;
}
