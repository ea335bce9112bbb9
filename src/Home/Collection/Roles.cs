namespace Skirmish.Home;

public static class Roles
{
    private const int FreeRoles = 2;

    /// <summary>Everybody may play these for a week; all have their turn.</summary>
    public static IEnumerable<uint> FreeIn(uint week)
    {
        var roles = Tables.Roles.Datas;
        return Enumerable.Range(0, Math.Min(FreeRoles, roles.Count)).Select(n => roles[(int)((week * FreeRoles + n) % roles.Count)].Id);
    }

    [Answer(Msg.CSMsgID.ReqBuyRole)]
    public static Msg.CSRspBuyRole Buy(Player player, Msg.CSReqBuyRole ask)
    {
        if (Tables.GetRoleInfo(ask.RoleId) is not { } role || Find(player, ask.RoleId) != null)
            throw new Refusal(Msg.RESULT.Fail);

        var paid = Bargain.Pay(player, Bargain.Offer(role), ask.Type, Msg.DISCOUNT_TICKET_TYPE.RoleDiamond, ask.CouponId);
        player.Give(new Msg.Award { Type = Msg.ITEMTYPE.Role, Para = { (int)ask.RoleId } });
        return new() { RoleId = ask.RoleId, Consumes = { paid }, CouponId = ask.CouponId };
    }

    /// <summary>The player pays for what the fighter has not learnt in battles, and learns something with him.</summary>
    [Answer(Msg.CSMsgID.ReqUpgradeRole)]
    public static Msg.CSRspUpgradeRole Upgrade(Player player, Msg.CSReqUpgradeRole ask)
    {
        if (Find(player, ask.RoleId) is not { } role || Tables.GetRoleLvData(role.Lvl + 1) is not { } next)
            throw new Refusal(Msg.RESULT.Fail);

        player.Pay(new Msg.Consume { Type = Msg.ITEMTYPE.SoulCrystal, Para = { (int)Math.Max(0, (long)next.Exp - role.Exp) } });
        (role.Lvl, role.Exp) = (next.Lvl, 0);
        Purse.Learn(player.Login, next.AddExp);
        return new()
        {
            RoleId = role.Id,
            Level = role.Lvl,
            AddExp = next.AddExp,
            SoulCrystal = player.Login.Extra.SoulCrystal,
            CrystalWholeLvl = player.Login.Base.Lvl,
            CrystalWholeExp = player.Login.Base.Exp,
            CrystalSlotsCount = player.Login.CrystalPages.CrystalSlotsCount,
        };
    }

    /// <summary>Null for what is not his, or only on trial.</summary>
    internal static Msg.RoleData? Find(Player player, uint id) => Find(player.Login, id);

    /// <summary>From now on everybody sees him as this one, unless it is only lent to him.</summary>
    internal static void TurnTo(Msg.CSRspLogin login, uint id)
    {
        if (Find(login, id) != null)
            login.Stat.LastRole = id;
    }

    private static Msg.RoleData? Find(Msg.CSRspLogin login, uint id) =>
        login.Role.Roles.FirstOrDefault(role => role.Id == id && role.ExperienceEndTime == 0);
}
