/*
 * Checks where charms come from and how they change hands: unlocking, chests, requests, gifts and
 * the daily stall. The first two tests work on the tables and Chests alone, while the others start
 * a TestHost of their own and send requests as several players. An award of charms holds the
 * charm's id in Para[0] and the number in Para[1]. Some tests write to the server's store directly
 * to create a starting point quickly.
 */
namespace Skirmish.Backend.Tests;

/// <summary>Charms are unlocked by the player's level.</summary>
public sealed class CharmTests
{
    /// <summary>
    /// Both lists are sorted but keep duplicates, so a charm that is unlocked twice fails as well
    /// as one that is never unlocked: 1, 2, 2, 3 does not equal 1, 2, 3.
    /// </summary>
    [Fact]
    public void Each_charm_is_unlocked_by_one_level_or_one_rank()
    {
        var charms = Tables.GetOpenRunes(uint.MaxValue).Concat(Tables.Dans.Datas.SelectMany(dan => Tables.ReadRunes(dan.Info)));
        Assert.Equal(Tables.Runes.Datas.Select(rune => rune.Id).Order(), charms.Select(rune => rune.Id).Order());
    }

    [Theory]
    [InlineData(1u)]
    [InlineData(5u)]
    [InlineData(30u)]
    public void Chests_contain_the_promised_number_of_unlocked_charms(uint level)
    {
        var unlockedIds = Tables.GetOpenRunes(level).Select(rune => (int)rune.Id).ToHashSet();
        var receivedIds = new HashSet<int>();
        // The table can hold several rows for a chest, so each id is taken once and the row for
        // the level is looked up below.
        foreach (var chest in Tables.BoxDatas.Datas.Select(row => row.Id).Distinct())
        {
            // A chest whose description mentions no charms promises 0, and then it must not
            // contain any.
            var promised = Tables.GetBoxDataById(chest, level)!.DescItems
                .FirstOrDefault(item => item.Type == Msg.BOXDESCTYPE.CardCount)?.Count ?? 0;
            for (var i = 0; i < 100; i++)
            {
                var charms = Chests.Open(chest, level, [.. Tables.GetOpenRunes(level)])
                    .FindAll(award => award.Type == Msg.ITEMTYPE.Crystal);
                // Adds up the numbers, not the awards: three of one charm and two of another are
                // two awards, but five charms.
                Assert.Equal((int)promised, charms.Sum(charm => charm.Para[1]));
                receivedIds.UnionWith(charms.Select(charm => charm.Para[0]));
            }
        }
        // Equality checks both directions: no locked charm was received, and each unlocked one can
        // be found in some chest.
        Assert.Equal(unlockedIds.Order(), receivedIds.Order());
    }

    [Fact]
    public void Gifts_of_charms_are_reported_once_at_the_next_login()
    {
        using var host = new TestHost();
        var (pip, ada) = (host.LogIn("pip"), host.LogIn("ada"));
        Purse.Give(host.Server.Store.Get<Account>("ada").Login, new Msg.Award { Type = Msg.ITEMTYPE.Crystal, Para = { 1, 3 } });
        Purse.Give(host.Server.Store.Get<Account>("pip").Login, new Msg.Award { Type = Msg.ITEMTYPE.Crystal, Para = { 1, 3 } });
        host.Request(pip, new Msg.CSReqRequestCrystal { CrystalId = 1, Count = 5 });
        pip.Leave();
        // The gift has to arrive while the receiver is offline, so this waits until the server has
        // dropped the player.
        host.Run(() => host.Server.Find("pip") == null);
        Assert.Equal(Msg.RESULT.Success, host.Request(ada, new Msg.CSReqDonateCrystal { CrystalId = 1, Donor = "pip" }).ErrCode);
        // The first login reports the giver, and the second shows that the report has been
        // cleared.
        Assert.Equal(["ada"], host.LogIn("pip").Account!.DonateCrystalDatas.Keys);
        Assert.Empty(host.LogIn("pip").Account!.DonateCrystalDatas);
    }

    [Fact]
    public void A_request_for_charms_ends_after_twelve_hours()
    {
        using var host = new TestHost();
        var (pip, ada) = (host.LogIn("pip"), host.LogIn("ada"));
        foreach (var name in (string[])["pip", "ada"])
            Purse.Give(host.Server.Store.Get<Account>(name).Login, new Msg.Award { Type = Msg.ITEMTYPE.Crystal, Para = { 1, 3 } });
        host.Request(pip, new Msg.CSReqRequestCrystal { CrystalId = 1, Count = 5 });
        Assert.Single(Requests());

        // One second past the limit. The expired request is no longer listed, accepts no gifts and
        // does not prevent a new one.
        host.Server.ClockOffset += 12 * 60 * 60 + 1;
        Assert.Empty(Requests());
        Assert.NotEqual(Msg.RESULT.Success, host.Request(ada, new Msg.CSReqDonateCrystal { CrystalId = 1, Donor = "pip" }).ErrCode);
        Assert.Equal(Msg.RESULT.Success, host.Request(pip, new Msg.CSReqRequestCrystal { CrystalId = 1, Count = 5 }).ErrCode);
        Assert.Single(Requests());

        // Asks the server again on each call, as another player would see it.
        IEnumerable<Msg.CSDTCrystalInfo> Requests() =>
            host.Request(ada, new Msg.CSReqPlayersCrystalInfo { Ids = { "pip" } }).PlayersCrystalInfo.CrystalInfo;
    }

    [Fact]
    public void Gifts_of_charms_are_limited_per_day_and_quality()
    {
        using var host = new TestHost();
        var giver = host.LogIn("giver");
        var charm = Tables.Runes.Datas.First(rune => rune.Quality == Msg.CRYSTALQUALITY.Rare).Id;
        // Nine charms are more than enough for all gifts, so the third one is refused because of
        // the limit and not for lack of charms. Each gift goes to a different player, so the limit
        // applies to the giver.
        Purse.Give(host.Server.Store.Get<Account>("giver").Login, new Msg.Award { Type = Msg.ITEMTYPE.Crystal, Para = { (int)charm, 9 } });
        Assert.Equal([Msg.RESULT.Success, Msg.RESULT.Success, Msg.RESULT.CrystalQualityDonateLimit], Give("pip", "ada", "wick"));

        host.Server.ClockOffset += 24 * 60 * 60;
        Assert.Equal([Msg.RESULT.Success], Give("wick"));

        // Writes the wish straight into the store after the login has created the account. The
        // time of the request is set to now, because an old one would have expired.
        Msg.RESULT[] Give(params string[] names) => [.. names.Select(name =>
        {
            host.LogIn(name);
            host.Server.Store.Get<Account>(name).Login.LastRequestCrystalTime = host.Server.Now;
            host.Server.Store.Get<CharmWish>(name).Wish = new() { CrystalId = charm, RequestCount = 5 };
            return host.Request(giver, new Msg.CSReqDonateCrystal { CrystalId = charm, Donor = name }).ErrCode;
        })];
    }

    [Fact]
    public void The_stall_sells_only_unlocked_charms()
    {
        using var host = new TestHost();
        var pip = host.LogIn("pip");
        var unlocked = Tables.GetOpenRunes(1).Select(rune => rune.Id).ToHashSet();
        // Subset takes the permitted set first and the actual one second, so the stall may offer
        // fewer charms but no others.
        Assert.Subset(unlocked, pip.Account!.DayCrystal.Crystals.Keys.ToHashSet());
        var reply = host.Request(pip, new Msg.CSReqRefreshDayCrystal { Type = Msg.ITEMTYPE.Money }).RefreshDayCrystal;
        Assert.Subset(unlocked, reply.DayCrystal.Crystals.Keys.ToHashSet());
    }
}
