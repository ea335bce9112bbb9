namespace Skirmish.Battle;

/// <summary>Changes the attributes of a weapon.</summary>
[ResMeta(typeof(TaWeaponModifyMeta))]
public sealed class TaWeaponModify : TalentAction<TaWeaponModifyMeta>
{
    protected override void OnInitialize()
    {
        if (Entity.WeaponCtrl?.GetWeaponByIndex(Meta.Slot) is not { } weapon)
            return;

        foreach (var modify in Meta.Modifies)
            weapon.ChangeAttr(modify.Attr, modify.Mt, modify.ChgVal, false);
    }
}

public class TaWeaponModifyMeta
{
    public int Slot;
    public WeaponAttrModifyInfo[] Modifies = [];
}
