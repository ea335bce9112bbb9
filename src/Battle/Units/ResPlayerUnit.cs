namespace Skirmish.Battle;

public class ResPlayerUnit : ResMetaGameUnit
{
    public string[] Tips = [];
    public int AtkAttr;
    public int LifeAttr;
    public int AssAttr;
    public int CtrlAttr;
    public int DifStar = 3;

    public static string GetLocalizedTips(uint roleId) => Texts.Get($"Entity_{roleId}_Tips");

    /// <summary>What players read of his strength, taken from what he fights with.</summary>
    public static AttrShowInfo[] GetShowAttrs(uint roleId)
    {
        var unit = ComBase.GetComMeta<ResPlayerUnit>(roleId)!;
        var weapons = ComBase.GetComMeta<ResMetaWeaponCtrl>(roleId)!.WeaponList;
        var weapon = (WeaponMeta)ResMetaManager<EquipmentRes>.Instance.GetRes(weapons[0])!.Meta!;
        return
        [
            new(AttrShowType.Hp, unit.MaxHp * GameCommon.DamageDisplayFactor),
            new(AttrShowType.MoveSpeed, ComBase.GetComMeta<ResMetaMovement>(roleId)!.Speed),
            new(AttrShowType.AtkPoint, weapon.Strength * GameCommon.DamageDisplayFactor),
            new(AttrShowType.AtkSpeed, weapon.AttackSpeed),
            new(AttrShowType.AtkDist, weapon.Reach),
            new(AttrShowType.Clip, weapon.ClipItemCount * FixedMath.One),
            new(AttrShowType.ReloadClipTime, weapon.ClipItemCount == 0 ? 0 : weapon.RecoverTimeMs * FixedMath.One / 1000),
        ];
    }
}
