/*
 * Walks the child list of one entity, writes the accepted children to consecutive slots and then
 * stores their number, which is 0 if the entity or its component is missing.
 */
namespace Skirmish.Battle;

/// <summary>Stores the child entities of an entity.</summary>
[ResMeta(typeof(FcGetChildEntityMeta))]
public sealed class FcGetChildEntity : FunctionClipTick<FcGetChildEntity, FcGetChildEntityMeta>
{
    public override void OnTick()
    {
        var children = Meta.Ent.GetEntity(Param)?.GetComponent<ComChildEntity>()?.Entityies;
        var count = 0;
        // Without a list the comparison is with null and therefore false, so the loop does not
        // run.
        for (var i = 0; i < children?.Count; i++)
        {
            // With Ids 7 and 9, a child with id 8 gives a negative index and is skipped.
            if (children[i] is not { } child || Meta.Ids is not [] && Array.IndexOf(Meta.Ids, child.ResID) < 0)
                continue;

            // Counting goes on without a store slot, so a clip can ask for the number alone.
            if (Meta.StoreIdx != FsParamIndex.Invalid)
                Param.SetEntity((int)Meta.StoreIdx + count, child);

            count++;
        }

        Param.SetLong((int)Meta.CntIdx, count);
    }
}

public class FcGetChildEntityMeta : FunctionClipTickMeta
{
    public FsParamIndex Ent;

    /// <summary>The records to include. Empty for all.</summary>
    [ResId(typeof(EntityRes))] public uint[] Ids = [];
    public FsParamIndex StoreIdx = FsParamIndex.Param1;
    public FsParamIndex CntIdx = FsParamIndex.Invalid;
}
