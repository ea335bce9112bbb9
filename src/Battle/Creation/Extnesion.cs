/*
 * Turns one server player record into the data from which a battle creates that player. Plain
 * fields are copied first, then items, crystal pages and appearance, and finally the playable
 * roles. The creation info must already hold its battle id, valid roles and limited-time roles,
 * because the role step reads them.
 */
namespace Skirmish.Battle;

/// <summary>Converts the server's records to the data of a battle.</summary>
public static class Extnesion
{
    private const int MaxAiLvl = 12;

    public static BattlePlayerData ToPlayerData(this Msg.PvpPlayerData pvpPlayer, GameCreateInfo info)
    {
        // Initializers assign in written order, so VipLvl must stay above PicFrameId: frame 10000
        // with VIP level 3 becomes 10003. AiLvl is computed for humans too, since bots may later
        // take over their counterpart's level.
        var data = new BattlePlayerData
        {
            ID = pvpPlayer.Index,
            CampId = pvpPlayer.Camp,
            UserId = pvpPlayer.Id,
            UserName = pvpPlayer.UsrName,
            CorpsName = pvpPlayer.CorpsName,
            CorpsAttrs = [.. pvpPlayer.CorpsAttrList],
            PortraitId = pvpPlayer.HeadPic,
            AiLvl = (int)Math.Clamp(FixedMath.Quotient(pvpPlayer.MMR, GameConfig.Instance.MmrToAiLvl), 0, MaxAiLvl),
            IsComputer = pvpPlayer.IsRobot,
            Lvl = pvpPlayer.Lvl,
            VipLvl = pvpPlayer.VipLvl,
            MonthCard = pvpPlayer.MonthCardUser,
            DanLv = pvpPlayer.Cup,
            PicFrameId = pvpPlayer.HeadPicFrame,
            AttackType = pvpPlayer.Set?.AttackType ?? 0,
            TargetType = pvpPlayer.Set?.TargetType ?? 0,
        };

        // Sorted by slot, so that the order does not depend on how the server's collection
        // enumerates.
        if (pvpPlayer.PropList is { } props)
            data.PropList.AddRange(props.Props.OrderBy(prop => prop.Key));
        data.CrystalPages.AddRange(pvpPlayer.CrystalPages.OrderBy(page => page.Key).Select(page => ToPage(page.Key, page.Value)));
        foreach (var expression in pvpPlayer.Expression?.List ?? [])
            SetAppearance(data, expression);

        // The presence of a role record decides here, not IsRobot.
        if (pvpPlayer.Role is { } roles)
            AddOwnRoles(data, roles, info);
        else
            AddAllRoles(data, info);
        return data;
    }

    private static CrystalPageData ToPage(uint id, Msg.CSDTPvpCrystalPage page) => new()
    {
        Id = id,
        Name = page.Name,
        Crystals = [.. page.Crystals.Select(crystal => KeyValuePair.Create(crystal.Id, crystal.Lvl))],
    };

    private static void SetAppearance(BattlePlayerData data, Msg.CSDTPvpExpression expression)
    {
        switch (expression.Type)
        {
            // An empty dress list matches neither skin case, which leaves the skin at 0.
            case Msg.ITEMTYPE.GravestoneSkin when expression.DressList is [var skin, ..]:
                data.GraveSkin = skin;
                break;

            case Msg.ITEMTYPE.GorlinSkin when expression.DressList is [var skin, ..]:
                data.GhostSkin = skin;
                break;

            case Msg.ITEMTYPE.Expression:
                data.Expressions = [.. expression.DressList];
                break;
        }
    }

    /// <summary>Adds the player's own roles, and those that are free for a limited time.</summary>
    private static void AddOwnRoles(BattlePlayerData data, Msg.CSDTRole roles, GameCreateInfo info)
    {
        data.ValidRoles.AddRange(roles.Roles);
        foreach (var id in info.LimitTimeRoles)
        {
            // A limited-time role must also be valid in this battle. One the player owns is
            // skipped, so the owned entry keeps its data.
            if (info.ValidRoles.Contains(id) && !data.ValidRoles.Exists(role => role.Id == id))
                data.ValidRoles.Add(new() { Id = id });
        }
    }

    /// <summary>Bots can play every role. Their skins depend on the battle id, so that all clients choose the same ones.</summary>
    private static void AddAllRoles(BattlePlayerData data, GameCreateInfo info)
    {
        var skinOffset = data.ID + info.BattleId;
        for (var i = 0; i < info.ValidRoles.Count; i++)
        {
            var outfits = Tables.GetOutfits(info.ValidRoles[i]);
            // With player 3, battle 100 and four outfits, the role at index 2 gets outfit (103 +
            // 2) % 4 = 1. Adding the index varies the choice from role to role.
            data.ValidRoles.Add(new() { Id = info.ValidRoles[i], SkinId = outfits[(int)(((long)skinOffset + i) % outfits.Count)] });
        }
    }
}
