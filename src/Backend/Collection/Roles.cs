namespace Skirmish.Backend;

/// <summary>Sells and upgrades fighters. In code, they are called roles.</summary>
public static class Roles
{
    private const int FreeRoles = 2;

    /// <summary>The fighters that all players can use for free in a week. They rotate weekly.</summary>
    public static IEnumerable<uint> FreeIn(uint week)
    {
        var roles = Tables.Roles.Datas;
        return Enumerable.Range(0, Math.Min(FreeRoles, roles.Count)).Select(n => roles[(int)((week * FreeRoles + n) % roles.Count)].Id);
    }

    [RequestHandler(Msg.CSMsgID.ReqBuyRole)]
    public static Msg.CSRspBuyRole Buy(Player player, Msg.CSReqBuyRole request)
    {
        if (Tables.GetRoleInfo(request.RoleId) is not { } role || Find(player, request.RoleId) != null)
            throw new RequestRejectedException(Msg.RESULT.Fail);

        var paid = Purchase.Pay(player, Purchase.Offer(role), request.Type, Msg.DISCOUNT_TICKET_TYPE.RoleDiamond, request.CouponId);
        player.Give(new Msg.Award { Type = Msg.ITEMTYPE.Role, Para = { (int)request.RoleId } });
        return new() { RoleId = request.RoleId, Consumes = { paid }, CouponId = request.CouponId };
    }

    /// <summary>The player pays for the experience that the fighter lacks, and gains some experience, too.</summary>
    [RequestHandler(Msg.CSMsgID.ReqUpgradeRole)]
    public static Msg.CSRspUpgradeRole Upgrade(Player player, Msg.CSReqUpgradeRole request)
    {
        if (Find(player, request.RoleId) is not { } role || Tables.GetRoleLvData(role.Lvl + 1) is not { } next)
            throw new RequestRejectedException(Msg.RESULT.Fail);

        player.Pay(new Msg.Consume { Type = Msg.ITEMTYPE.SoulCrystal, Para = { (int)Math.Max(0, (long)next.Exp - role.Exp) } });
        (role.Lvl, role.Exp) = (next.Lvl, 0);
        Purse.AddExperience(player.Login, next.AddExp);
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

    /// <summary>Returns null if the player does not own the fighter, or only has it on trial.</summary>
    internal static Msg.RoleData? Find(Player player, uint id) => Find(player.Login, id);

    /// <summary>Other players see the fighter that was used last, unless it is only on trial.</summary>
    internal static void SetLastRole(Msg.CSRspLogin login, uint id)
    {
        if (Find(login, id) != null)
            login.Stat.LastRole = id;
    }

    private static Msg.RoleData? Find(Msg.CSRspLogin login, uint id) =>
        login.Role.Roles.FirstOrDefault(role => role.Id == id && role.ExperienceEndTime == 0);
}
