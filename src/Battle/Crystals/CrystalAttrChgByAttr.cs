namespace Skirmish.Battle;

/// <summary>Changes attributes while another attribute is below or above a value.</summary>
[ResMeta(typeof(CrystalAttrChgByAttrMeta))]
public sealed class CrystalAttrChgByAttr : ConditionCrystal<CrystalAttrChgByAttrMeta>
{
    protected override bool IsMet
    {
        get
        {
            var attr = Entity!.Attr;
            var value = Meta.Ratio ? attr.GetAttrRatio(Meta.CmpAttr) : attr.GetAttrValue(Meta.CmpAttr);
            return !IsDead && GameCommon.Check(Meta.Operator, value, Meta.CmpVal);
        }
    }
}

public class CrystalAttrChgByAttrMeta : ConditionCrystalMeta
{
    public AttrType CmpAttr = AttrType.Hp;

    /// <summary>Compares the ratio to the maximum instead of the value.</summary>
    public bool Ratio;
    public ComparisonOperator Operator;
    public long CmpVal;
}
