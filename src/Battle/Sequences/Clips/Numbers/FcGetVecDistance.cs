/*
 * Evaluates both positions on the tick and writes their distance to the slot StoreIndex. Swapping
 * V1 and V2 gives the same result.
 */
namespace Skirmish.Battle;

/// <summary>Stores the distance between two positions.</summary>
[ResMeta(typeof(FcGetVecDistanceMeta))]
public sealed class FcGetVecDistance : FunctionClipTick<FcGetVecDistance, FcGetVecDistanceMeta>
{
    public override void OnTick() =>
        Param.SetLong((int)Meta.StoreIndex, Meta.V1.GetPos(Param).Distance(Meta.V2.GetPos(Param)));
}

public class FcGetVecDistanceMeta : FunctionClipTickMeta
{
    public FsPosParam V1 = new();
    public FsPosParam V2 = new();
    public FsParamIndex StoreIndex;
}
