namespace Skirmish.Battle;

/// <summary>Changes the experience that the unit gains from some sources.</summary>
[ResMeta(typeof(TaExpModifyMeta))]
public sealed class TaExpModify : TalentAction<TaExpModifyMeta>
{
    protected override void OnInitialize() => Entity.GetComponent<ComExpUpgrade>()?.Modifiers += OnAddExp;
    protected override void OnUninitialize() => Entity.GetComponent<ComExpUpgrade>()?.Modifiers -= OnAddExp;

    private void OnAddExp(Entity? source, ref long exp)
    {
        if (GameCommon.Check(Meta.Camp, Entity, source) && GameCommon.Check(Meta.Flag, source))
            exp = FixedMath.FixMul(exp, GetVal(Meta.ExpRatio));
    }
}

public class TaExpModifyMeta
{
    public CampTypeMask Camp = CampTypeMask.AllCamp;
    public UnitTypeFlag Flag = UnitTypeFlag.AllUnit;
    public TaLongValue ExpRatio = new() { Val = FixedMath.One };
}
