/*
 * Writes each dimension of the map in two forms: Size suits calculations with lengths and
 * positions, such as FcCompute, while Width and Height suit integer ones, such as FcIntCompute.
 * Slots must differ, or a later value replaces an earlier one.
 */
namespace Skirmish.Battle;

/// <summary>Stores the size of the map, as fixed-point numbers and as integers.</summary>
[ResMeta(typeof(FcGetMapSizeMeta))]
public sealed class FcGetMapSize : FunctionClipTick<FcGetMapSize, FcGetMapSizeMeta>
{
    public override void OnTick()
    {
        var map = Context.Map;
        Param.SetLong((int)Meta.FWidthIdx, map.Size.x);
        Param.SetLong((int)Meta.IWidthIIdx, map.Width);
        Param.SetLong((int)Meta.FHeightIdx, map.Size.y);
        Param.SetLong((int)Meta.IHeightIdx, map.Height);
    }
}

public class FcGetMapSizeMeta : FunctionClipTickMeta
{
    public FsParamIndex FWidthIdx = FsParamIndex.Invalid;
    public FsParamIndex IWidthIIdx = FsParamIndex.Invalid;
    public FsParamIndex FHeightIdx = FsParamIndex.Invalid;
    public FsParamIndex IHeightIdx = FsParamIndex.Invalid;
}
