namespace Skirmish.Battle;

/// <summary>Changes an attribute. The amount can depend on the progress of the task.</summary>
[ResMeta(typeof(TaChangeAttrMeta))]
public sealed class TaChangeAttr : TalentAction<TaChangeAttrMeta>
{
    public override void RefreshTaskProgress(int oldVal, int newVal)
    {
        if (Meta.Val.Type == TaValueType.Fixed)
            return;

        Change(GetVal(Meta.Val, oldVal), inv: true);
        Change(GetVal(Meta.Val, newVal), inv: false);
    }

    protected override void OnInitialize() => Change(GetVal(Meta.Val), inv: false);
    protected override void OnUninitialize() => Change(GetVal(Meta.Val), inv: true);

    private void Change(long value, bool inv) => Entity.Attr.ChangeAttr(Meta.AttrType, Meta.ChangeParam, value, null, inv);
}

public class TaChangeAttrMeta
{
    public AttrType AttrType;
    public AttrParam ChangeParam;
    public TaLongValue Val = new();
}
