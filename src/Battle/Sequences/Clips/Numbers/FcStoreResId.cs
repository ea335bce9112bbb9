/*
 * Evaluates ResId on the tick and writes the id to the slot StoreIndex, where later clips can read
 * it.
 */
namespace Skirmish.Battle;

/// <summary>Stores the id of a record.</summary>
[ResMeta(typeof(FcStoreResIdMeta))]
public sealed class FcStoreResId : FunctionClipTick<FcStoreResId, FcStoreResIdMeta>
{
    public override void OnTick() => Param.SetLong((int)Meta.StoreIndex, Meta.ResId.GetId(Param));
}

public class FcStoreResIdMeta : FunctionClipTickMeta
{
    public FsIdParam ResId = new();
    public FsParamIndex StoreIndex;
}
