namespace Skirmish.Battle;

public class ResPlayerUnit : ResMetaGameUnit
{
    public string[] Tips = [];
    public AttrShowInfo[] ShowAttrs = [.. Enum.GetValues<AttrShowType>().Select(type => new AttrShowInfo { Type = type })];
    public int AtkAttr;
    public int LifeAttr;
    public int AssAttr;
    public int CtrlAttr;
    public int DifStar = 3;

    public static string GetLocalizedTips(uint roleId) => Texts.Get($"Entity_{roleId}_Tips");

    /// <summary>
    /// The attributes that are displayed for a role. Values that are not set in its record are taken from its actual components.
    /// </summary>
    public static IEnumerable<AttrShowInfo> GetShowAttrs(uint roleId) =>
        from attr in ComBase.GetComMeta<ResPlayerUnit>(roleId)!.ShowAttrs
        select attr is { Val: 0 } ? new() { Type = attr.Type, Val = FixedMath.FixToFloat(GetDefaultValue(roleId, attr.Type)) } : attr;

    private static long GetDefaultValue(uint roleId, AttrShowType type)
    {
        var weapons = ComBase.GetComMeta<ResMetaWeaponCtrl>(roleId)!.WeaponList;
        var weapon = (WeaponMeta)ResMetaManager<EquipmentRes>.Instance.GetRes(weapons[0])!.Meta!;
        return type switch
        {
            AttrShowType.Hp => ComBase.GetComMeta<ResPlayerUnit>(roleId)!.MaxHp * GameCommon.DamageDisplayFactor,
            AttrShowType.MoveSpeed => ComBase.GetComMeta<ResMetaMovement>(roleId)!.Speed,
            AttrShowType.AtkPoint => weapon.BaseDamage * GameCommon.DamageDisplayFactor,
            AttrShowType.AtkSpeed => weapon.AttackSpeed,
            AttrShowType.AtkDist => weapon.BaseRange,
            AttrShowType.Clip => weapon.ClipItemCount * FixedMath.One,
            AttrShowType.ReloadClipTime when weapon.ClipItemCount > 0 => weapon.RecoverTimeMs * FixedMath.One / 1000,
            _ => 0,
        };
    }
}
