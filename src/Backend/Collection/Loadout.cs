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
        foreach (var category in login.CommonExpression?.List ?? [])
            player.Expression.List.Add(new Msg.CSDTPvpExpression { Type = category.Type, DressList = { category.DressList } });
        FillCharms(player, login);
        FillTricks(player, login, mode);
    }

    private static void FillCharms(Msg.PvpPlayerData player, Msg.CSRspLogin login)
    {
        var levels = login.CrystalList?.Items.ToDictionary(rune => rune.Id, rune => rune.Lvl) ?? [];
        foreach (var (number, page) in login.CrystalPages.Pages)
        {
            var charms = page.Crystals.OrderBy(slot => slot.Key).Where(slot => levels.ContainsKey(slot.Value))
                .Select(slot => new Msg.CSDTDressCrystal { Id = slot.Value, Lvl = levels[slot.Value] });
            player.CrystalPages[number] = new() { Name = page.Name, Crystals = { charms } };
        }
    }

    private static void FillTricks(Msg.PvpPlayerData player, Msg.CSRspLogin login, Msg.PVPMODE mode)
    {
        player.PropList = new();
        var tricks = login.PropPages.FirstOrDefault(page => page.Mode == mode)?.Ids ?? [];
        for (var index = 0; index < tricks.Count; index++)
        {
            var count = login.Prop?.Items.GetValueOrDefault(tricks[index]) ?? 0;
            if (count > 0)
                player.PropList.Props[(uint)index + 1] = new() { Id = tricks[index], Count = count };
        }
    }
}
