/*
 * Looks up Cnt entities by index and writes each record id at the same offset from Store.
 */
namespace Skirmish.Battle;

/// <summary>Stores the record ids of entities.</summary>
[ResMeta(typeof(FcGetEntityResIdMeta))]
public sealed class FcGetEntityResId : FunctionClipTick<FcGetEntityResId, FcGetEntityResIdMeta>
{
    public override void OnTick()
    {
        var count = Meta.Cnt.GetInt(Param);
        for (var i = 0; i < count; i++)
        {
            // If the second of three entities is missing, Store + 1 keeps its old value.
            if (Meta.Ent.GetEntity(Param, i) is { } entity)
                Param.SetLong((int)Meta.Store + i, entity.ResID);
        }
    }
}

public class FcGetEntityResIdMeta : FunctionClipTickMeta
{
    public FsParamIndex Ent;
    public FsIntParam Cnt = new() { Int = 1 };
    public FsParamIndex Store;
}
