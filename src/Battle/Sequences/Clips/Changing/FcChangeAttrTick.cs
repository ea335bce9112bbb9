/*
 * Each tick reads the value from the blackboard and passes it to ChangeAttr with revert set to
 * false. The clip keeps no record of the change and does not undo it; a missing entity is skipped.
 */
namespace Skirmish.Battle;

/// <summary>Changes an attribute permanently.</summary>
[ResMeta(typeof(FcChangeAttrTickMeta))]
public sealed class FcChangeAttrTick : FunctionClipTick<FcChangeAttrTick, FcChangeAttrTickMeta>
{
    public override void OnTick() => Meta.OwnerIndex.GetEntity(Param)?.Attr.ChangeAttr(
        Meta.AttrType, Meta.ChangeParam, Meta.Val.GetLength(Param), null, false);
}

public class FcChangeAttrTickMeta : FunctionClipTickMeta
{
    public FsParamIndex OwnerIndex;
    public AttrType AttrType;
    public AttrParam ChangeParam;
    public FsLengthParam Val = new();
}
