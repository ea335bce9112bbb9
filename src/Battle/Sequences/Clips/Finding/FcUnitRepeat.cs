/*
 * Fills a run of slots by cycling through a shorter list, then stores the new length.
 */
namespace Skirmish.Battle;

/// <summary>Repeats a list of entities until it has a given length.</summary>
[ResMeta(typeof(FcUnitRepeatMeta))]
public sealed class FcUnitRepeat : FunctionClipTick<FcUnitRepeat, FcUnitRepeatMeta>
{
    public override void OnTick()
    {
        var count = Meta.Cnt.GetInt(Param);
        var repeatCount = Meta.RepeatCnt.GetInt(Param);
        // Also keeps zero out of the modulo below. In these cases the count slot stays unchanged
        // too.
        if (count <= 0 || count >= repeatCount)
            return;

        if (Meta.StoreIndex != FsParamIndex.Invalid)
        {
            // A, B with a repeat count of 5 becomes A, B, A, B, A. If source and store are the
            // same slots, the first round writes each entity onto itself, so later rounds still
            // read the original list.
            for (var i = 0; i < repeatCount; i++)
                Param.SetEntity((int)Meta.StoreIndex + i, Meta.Source.GetEntity(Param, i % count));
        }

        Param.SetLong((int)Meta.CntStoreIndex, repeatCount);
    }
}

public class FcUnitRepeatMeta : FunctionClipTickMeta
{
    public FsParamIndex Source = FsParamIndex.Param1;
    public FsIntParam Cnt = new() { Int = 1 };
    public FsIntParam RepeatCnt = new() { Int = 1 };
    public FsParamIndex StoreIndex = FsParamIndex.Param1;
    public FsParamIndex CntStoreIndex;
}
