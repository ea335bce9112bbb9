namespace Skirmish.Battle;

/// <summary>Stores an attribute of an entity, as a value or as a fraction of its maximum.</summary>
[ResMeta(typeof(FcGetAttrValMeta))]
public sealed class FcGetAttrVal : FunctionClipTick<FcGetAttrVal, FcGetAttrValMeta>
{
    public override void OnTick()
    {
        if (Meta.Attr == AttrType.None || Meta.Ent.GetEntity(Param)?.Attr is not { } attrs)
            return;

        Param.SetLong((int)Meta.StoreIdx, Meta.Ratio ? attrs.GetAttrRatio(Meta.Attr) : attrs.GetAttrValue(Meta.Attr));
    }
}

public class FcGetAttrValMeta : FunctionClipTickMeta
{
    public FsParamIndex Ent;
    public AttrType Attr;
    public bool Ratio;
    public FsParamIndex StoreIdx;
}
