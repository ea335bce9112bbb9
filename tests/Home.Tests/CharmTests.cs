namespace Skirmish.Home.Tests;

/// <summary>Charms come with a player's levels, wherever he finds them.</summary>
public sealed class CharmTests
{
    [Fact]
    public void Each_charm_comes_with_one_level_or_one_step_of_the_league()
    {
        var charms = Tables.GetOpenRunes(uint.MaxValue).Concat(Tables.Dans.Datas.SelectMany(dan => Tables.ReadRunes(dan.Info)));
        Assert.Equal(Tables.Runes.Datas.Select(rune => rune.Id).Order(), charms.Select(rune => rune.Id).Order());
    }

    [Theory]
    [InlineData(1u)]
    [InlineData(5u)]
    [InlineData(30u)]
    public void Chests_hold_as_many_as_they_promise_and_none_that_he_cannot_find_yet(uint level)
    {
        var open = Tables.GetOpenRunes(level).Select(rune => (int)rune.Id).ToHashSet();
        var found = new HashSet<int>();
        foreach (var chest in Tables.BoxDatas.Datas.Select(row => row.Id).Distinct())
        {
            var promised = Tables.GetBoxDataById(chest, level)!.DescItems.FirstOrDefault(item => item.Type == Msg.BOXDESCTYPE.CardCount)?.Count ?? 0;
            for (var i = 0; i < 100; i++)
            {
                var charms = Chests.Open(chest, level, [.. Tables.GetOpenRunes(level)]).FindAll(award => award.Type == Msg.ITEMTYPE.Crystal);
                Assert.Equal((int)promised, charms.Sum(charm => charm.Para[1]));
                found.UnionWith(charms.Select(charm => charm.Para[0]));
            }
        }
        Assert.Equal(open.Order(), found.Order());
    }

    [Fact]
    public void Whoever_was_away_hears_once_who_gave_him_a_charm()
    {
        using var house = new House();
        var (pip, ada) = (house.Enter("pip"), house.Enter("ada"));
        Purse.Give(house.Home.Store.Get<Account>("ada").Login, new Msg.Award { Type = Msg.ITEMTYPE.Crystal, Para = { 1, 3 } });
        Purse.Give(house.Home.Store.Get<Account>("pip").Login, new Msg.Award { Type = Msg.ITEMTYPE.Crystal, Para = { 1, 3 } });
        house.Ask(pip, new Msg.CSReqRequestCrystal { CrystalId = 1, Count = 5 });
        pip.Leave();
        house.Run(() => house.Home.Find("pip") == null);
        Assert.Equal(Msg.RESULT.Success, house.Ask(ada, new Msg.CSReqDonateCrystal { CrystalId = 1, Donor = "pip" }).ErrCode);
        Assert.Equal(["ada"], house.Enter("pip").Account!.DonateCrystalDatas.Keys);
        Assert.Empty(house.Enter("pip").Account!.DonateCrystalDatas);
    }

    [Fact]
    public void The_stall_sells_a_newcomer_only_what_he_could_find()
    {
        using var house = new House();
        var pip = house.Enter("pip");
        var known = Tables.GetOpenRunes(1).Select(rune => rune.Id).ToHashSet();
        Assert.Subset(known, pip.Account!.DayCrystal.Crystals.Keys.ToHashSet());
        Assert.Subset(known, house.Ask(pip, new Msg.CSReqRefreshDayCrystal { Type = Msg.ITEMTYPE.Money }).RefreshDayCrystal.DayCrystal.Crystals.Keys.ToHashSet());
    }
}
