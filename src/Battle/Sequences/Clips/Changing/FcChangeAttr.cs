namespace Skirmish.Battle;

/// <summary>Changes an attribute while the clip runs. To revert the change, the value is read from the blackboard again.</summary>
[ResMeta(typeof(FcChangeAttrMeta))]
public sealed class FcChangeAttr : FunctionClip<FcChangeAttr, FcChangeAttrMeta>
{
    public override void OnStart() => Change(false);
    public override void OnStop() => Change(true);

    private void Change(bool revert) => Meta.OwnerIndex.GetEntity(Param)?.Attr.ChangeAttr(
        Meta.AttrType, Meta.ChangeParam, Meta.Val.GetLength(Param), null, revert);
}

public class FcChangeAttrMeta
{
    public FsParamIndex OwnerIndex;
    public AttrType AttrType;
    public AttrParam ChangeParam;
    public FsLengthParam Val = new();
}
