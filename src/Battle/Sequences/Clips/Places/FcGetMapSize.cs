namespace Skirmish.Battle;

/// <summary>Notes how large the map is, as fixed-point and as whole numbers.</summary>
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
