/*
 * Reads a run of slots, writes the matching entities to another run without gaps, and then stores
 * their number.
 */
namespace Skirmish.Battle;

/// <summary>Stores the entities of a list that match the filter.</summary>
[ResMeta(typeof(FcFilterEntityMeta))]
public sealed class FcFilterEntity : FunctionClipTick<FcFilterEntity, FcFilterEntityMeta>
{
    public override void OnTick()
    {
        // Read before the loop, because storing matches may overwrite this slot.
        var source = Meta.FilterSrc.GetEntity(Param);
        var matchCount = 0;
        foreach (var target in Meta.Src.GetEntities(Param, Meta.SrcCnt))
        {
            // The list can be filtered in place, because writing never gets ahead of reading. If B
            // fails in A, B, C, the slots end as A, C, C, and the count of 2 marks the valid part.
            if (TargetFilter.Check(Meta.Filter, Context, source, target))
                Param.SetEntity((int)Meta.Store + matchCount++, target);
        }

        Param.SetLong((int)Meta.CntStore, matchCount);
    }
}

public class FcFilterEntityMeta : FunctionClipTickMeta
{
    public FsParamIndex Src = FsParamIndex.Param1;
    public FsIntParam SrcCnt = new() { Type = IntParamType.SelectedInt };
    public FsParamIndex FilterSrc;
    public TargetFilterRes[] Filter = [];
    public FsParamIndex Store = FsParamIndex.Param1;
    public FsParamIndex CntStore;
}
