namespace Skirmish.Battle;

/// <summary>One change of an attribute.</summary>
public class AttrChgItem
{
    public AttrType AttrType;
    public AttrParam ChangeParam = AttrParam.AddRatio1;
    public long ChangeVal;

    public static void Change(AttrChgItem[] items, Entity entity, bool inv)
    {
        foreach (var item in items)
            entity.Attr.ChangeAttr(item.AttrType, item.ChangeParam, item.ChangeVal, entity, inv);
    }
}
