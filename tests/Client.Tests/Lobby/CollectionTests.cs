using Skirmish.Players;

namespace Skirmish.Client.Tests;

/// <summary>Battles use the equipment that the lobby shows, on a server as well as offline.</summary>
public sealed class CollectionTests : IDisposable
{
    private const uint Role = 11, Outfit = 1101, Charm = 1;

    private readonly TestHost _host = new();
    private readonly DailyPlayer _wick;
    private readonly IBattleSetup _setup = BattleHost.Setup;

    public CollectionTests()
    {
        _wick = new(_host, "wick");
        BattleHost.Setup = new AccountSetup();
        Purse.Give(_wick.Account.Login,
        [
            new() { Type = Msg.ITEMTYPE.Money, Para = { 20_000 } },
            new() { Type = Msg.ITEMTYPE.SoulCrystal, Para = { 20_000 } },
            new() { Type = Msg.ITEMTYPE.Crystal, Para = { (int)Charm, 50 } },
            new() { Type = Msg.ITEMTYPE.GravestoneSkin, Para = { 2 } },
            new() { Type = Msg.ITEMTYPE.Expression, Para = { 3 } },
        ]);
        _wick.RestartClient();
    }

    [Theory]
    [InlineData(false, "level 1, outfit 1100, charms , pillow 0, expressions ")]
    [InlineData(true, "level 2, outfit 1101, charms 1:2, pillow 2, expressions 3")]
    public void Battles_use_the_level_outfit_charms_and_items_of_the_account(bool isEquipped, string expected)
    {
        if (isEquipped)
            EquipItems();
        var local = GameCreateInfo.CreateSinglePlayer(battleId: 7, mapId: 1001, playerCnt: 6, agentLvl: 4);
        Assert.Equal(expected, Describe(local.PlayerDatas[0]));

        _wick.RunAndWait(() => MatchingInfo.ReqPvpMatch(Msg.PVPMODE.Normal));
        _host.Run(() => _host.Server.Battles.Count > 0);
        var online = GameCreateInfo.Create(_host.Server.Battles[0].Setup);
        Assert.Equal(expected, Describe(online.PlayerDatas.Single(player => player.UserId == "wick")));
    }

    [Fact]
    public void A_bought_fighter_can_be_used_in_the_next_battle()
    {
        var fighter = RoleDataMgr.Instance.GetAllRoleDatas(Msg.ROLETYPE.Null, bNot: true)
            .Where(role => role.GetFeeConsume(Msg.ITEMTYPE.Money) != null).MinBy(role => role.GetCurFee(Msg.ITEMTYPE.Money, 0))!;
        _wick.RunAndWait(() => SelfPlayerInfo.Instance.ReqBuyRole(fighter.ID, Msg.ITEMTYPE.Money));
        _wick.RunAndWait(() => MatchingInfo.ReqPvpMatch(Msg.PVPMODE.Normal));
        _host.Run(() => _host.Server.Battles.Count > 0);
        Assert.Contains(
            _host.Server.Battles[0].Setup.Players.Single(player => player.Id == "wick").Role.Roles, role => role.Id == fighter.ID);
    }

    [Fact]
    public void Outfits_of_other_players_are_remembered_from_battles()
    {
        var players = PlayerInfoManager.Instance;
        players.StoreOutfits([("ben", [new() { Id = 12, SkinId = 1202 }])]);
        Assert.Equal((2u, 0u, 0u), (players.GetOutfit("ben", 12), players.GetOutfit("ben", 11), players.GetOutfit("pip", 12)));
        Assert.Equal(2u, new PlayerInfoManager().GetOutfit("ben", 12));
    }

    [Fact]
    public void The_inventory_is_the_same_after_the_next_login()
    {
        _wick.RunAndWait(() => RuneDataMgr.Instance.ReqOpenRuneChest());
        _wick.RunAndWait(() => RuneDataMgr.Instance.ReqUpgradeRune(Charm));
        _wick.RunAndWait(() => RuneDataMgr.Instance.ReqOpenSlot(Msg.ITEMTYPE.Money));
        _wick.RunAndWait(() => RuneDataMgr.Instance.ReqBuyPage(Msg.ITEMTYPE.Money));
        _wick.RunAndWait(() => RuneDataMgr.Instance.ReqMPN(2, "Sunday"));
        _wick.RunAndWait(() => RuneDataMgr.Instance.ReqEquipRune(2, 2, Charm));
        _wick.RunAndWait(() => RuneDataMgr.Instance.ReqEquipRune(2, 1, Charm));
        _wick.RunAndWait(() => RuneDataMgr.Instance.ReqRoleSwitchRunePage(Role, 2));
        _wick.RunAndWait(() => RoleDataMgr.Instance.ReqRoleUpgrade(Role));
        _wick.RunAndWait(() => UseItemMgr.Instance.ReqBuyProp(1, 2, Msg.ITEMTYPE.Money));
        _wick.RunAndWait(() => UseItemMgr.Instance.ReqEquipProp(Msg.PVPMODE.ModeEscapeKill, 1, 0));

        var before = (_wick.Belongings, DescribeCharms());
        Assert.EndsWith("slots 2 | Set 1:  | Sunday: 1=1 | 11 uses page 2 | 1", before.Item2, StringComparison.Ordinal);
        _wick.RestartClient();
        Assert.Equal(before, (_wick.Belongings, DescribeCharms()));
    }

    [Fact]
    public void Unknown_charms_leave_their_slot_empty()
    {
        _wick.Account.Login.CrystalPages.Pages[1] = new() { Crystals = { [1] = 999 } };
        _wick.RestartClient();
        Assert.Equal(1u, RuneDataMgr.Instance.RunePages[0].GetFreePlace());
    }

    public void Dispose()
    {
        BattleHost.Setup = _setup;
        _wick.Dispose();
        _host.Dispose();
    }

    private void EquipItems()
    {
        _wick.RunAndWait(() => RoleDataMgr.Instance.ReqRoleUpgrade(Role));
        _wick.RunAndWait(() => SkinDataMgr.Instance.ReqBuySkin(Outfit, Msg.ITEMTYPE.Money));
        _wick.RunAndWait(() => SkinDataMgr.Instance.ReqUseSkin(Outfit));
        _wick.RunAndWait(() => RuneDataMgr.Instance.ReqUpgradeRune(Charm));
        _wick.RunAndWait(() => RuneDataMgr.Instance.ReqEquipRune(1, 1, Charm));
        _wick.RunAndWait(() => BagDataMgr.Instance.ReqUseTCE([2], Msg.ITEMTYPE.GravestoneSkin));
        _wick.RunAndWait(() => BagDataMgr.Instance.ReqUseTCE([3], Msg.ITEMTYPE.Expression));
    }

    private static string Describe(BattlePlayerData player)
    {
        var role = player.ValidRoles.Single(role => role.Id == Role);
        var charms = player.CrystalPages.Where(page => page.Id == role.CrystalPage).SelectMany(page => page.Crystals);
        return $"level {role.Lvl}, outfit {role.SkinId}, charms {string.Join(' ', charms.Select(charm => $"{charm.Key}:{charm.Value}"))}, "
            + $"pillow {player.GraveSkin}, expressions {string.Join(' ', player.Expressions)}";
    }

    private static string DescribeCharms()
    {
        var runes = RuneDataMgr.Instance;
        var pages = runes.RunePages.Select(
            page => $"{page.Name}: {string.Join(' ', page.UsedDic.Select(used => $"{used.Key}={used.Value}"))}");
        return $"level {runes.GenLv}, slots {runes.PlaceCount} | {string.Join(" | ", pages)} | "
            + $"{Role} uses page {RoleDataMgr.Instance.GetRoleDataById(Role)!.RunePageNum}"
            + $" | {string.Join(' ', UseItemMgr.Instance.GetEquipPropIds(Msg.PVPMODE.ModeEscapeKill))}";
    }
}
