namespace Skirmish.Backend;

/// <summary>What a player takes into a battle, copied from the account when the battle is created.</summary>
internal static class Loadout
{
    public static void Fill(Msg.PvpPlayerData player, Msg.CSRspLogin login, Msg.PVPMODE mode, long now)
    {
        Trials.End(login, now);
        player.Role = login.Role.Clone();
        player.SkinList = login.SkinList?.Clone();
        player.VipLvl = login.Vip?.Lvl ?? 0;
        player.MonthCardUser = login.Vip?.MonthCardEndTime > now;
        player.Expression = new();
        foreach (var part in login.CommonExpression?.List ?? [])
            player.Expression.List.Add(new Msg.CSDTPvpExpression { Type = part.Type, DressList = { part.DressList } });
        FillCharms(player, login);
        FillTricks(player, login, mode);
    }

    private static void FillCharms(Msg.PvpPlayerData player, Msg.CSRspLogin login)
    {
        var levels = login.CrystalList?.Items.ToDictionary(rune => rune.Id, rune => rune.Lvl) ?? [];
        foreach (var (num, page) in login.CrystalPages.Pages)
        {
            var charms = page.Crystals.OrderBy(place => place.Key).Where(place => levels.ContainsKey(place.Value))
                .Select(place => new Msg.CSDTDressCrystal { Id = place.Value, Lvl = levels[place.Value] });
            player.CrystalPages[num] = new() { Name = page.Name, Crystals = { charms } };
        }
    }

    private static void FillTricks(Msg.PvpPlayerData player, Msg.CSRspLogin login, Msg.PVPMODE mode)
    {
        player.PropList = new();
        var tricks = login.PropPages.FirstOrDefault(page => page.Mode == mode)?.Ids ?? [];
        for (var place = 0; place < tricks.Count; place++)
        {
            var held = login.Prop?.Items.GetValueOrDefault(tricks[place]) ?? 0;
            if (held > 0)
                player.PropList.Props[(uint)place + 1] = new() { Id = tricks[place], Count = held };
        }
    }
}
