namespace Skirmish.Battle;

/// <summary>Turns the server's records into those of a battle.</summary>
public static class Extnesion
{
    private const int StrongestAiLvl = 12;

    public static BattlePlayerData ToPlayerData(this Msg.PvpPlayerData pvpPlayer, GameCreateInfo info)
    {
        var data = new BattlePlayerData
        {
            ID = pvpPlayer.Index,
            CampId = pvpPlayer.Camp,
            UserId = pvpPlayer.Id,
            UserName = pvpPlayer.UsrName,
            CorpsName = pvpPlayer.CorpsName,
            CorpsAttrs = [.. pvpPlayer.CorpsAttrList],
            PortraitId = pvpPlayer.HeadPic,
            AiLvl = (int)Math.Clamp(FixedMath.Quotient(pvpPlayer.MMR, GameConfig.Instance.MmrToAiLvl), 0, StrongestAiLvl),
            IsComputer = pvpPlayer.IsRobot,
            Lvl = pvpPlayer.Lvl,
            VipLvl = pvpPlayer.VipLvl,
            MonthCard = pvpPlayer.MonthCardUser,
            DanLv = pvpPlayer.Cup,
            PicFrameId = pvpPlayer.HeadPicFrame,
            AttackType = pvpPlayer.Set?.AttackType ?? 0,
            TargetType = pvpPlayer.Set?.TargetType ?? 0,
        };

        if (pvpPlayer.PropList is { } props)
            data.PropList.AddRange(props.Props.OrderBy(prop => prop.Key));
        data.CrystalPages.AddRange(pvpPlayer.CrystalPages.OrderBy(page => page.Key).Select(page => ToPage(page.Key, page.Value)));
        foreach (var expression in pvpPlayer.Expression?.List ?? [])
            SetLook(data, expression);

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

    private static void SetLook(BattlePlayerData data, Msg.CSDTPvpExpression expression)
    {
        switch (expression.Type)
        {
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

    /// <summary>And those that everybody may play for a while.</summary>
    private static void AddOwnRoles(BattlePlayerData data, Msg.CSDTRole roles, GameCreateInfo info)
    {
        data.ValidRoles.AddRange(roles.Roles);
        foreach (var id in info.LimitTimeRoles)
        {
            if (info.ValidRoles.Contains(id) && !data.ValidRoles.Exists(role => role.Id == id))
                data.ValidRoles.Add(new() { Id = id });
        }
    }

    /// <summary>
    /// A computer player plays everything. Its skins follow from the battle's id, so that all clients dress it alike.
    /// </summary>
    private static void AddAllRoles(BattlePlayerData data, GameCreateInfo info)
    {
        var first = data.ID + info.BattleId;
        for (var i = 0; i < info.ValidRoles.Count; i++)
        {
            var outfits = Tables.GetOutfits(info.ValidRoles[i]);
            data.ValidRoles.Add(new() { Id = info.ValidRoles[i], SkinId = outfits[(int)(((long)first + i) % outfits.Count)] });
        }
    }
}
