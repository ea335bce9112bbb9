/*
 * Checks the props and runes of the real tables by playing short battles with them and measuring
 * what changes. Prop tests put an item into a player's PropList, use it and look at its count or
 * its effects. Charm tests go through WithCharm, which starts two gunners with a charm for the
 * first, and Pair, which lines them up and lets a second pass. Effects are measured as
 * differences, against an earlier value or a second battle. Numbers in health and attributes are
 * fixed-point, so they are divided by One before they are compared with whole ones.
 */
namespace Skirmish.Battle.Tests;

/// <summary>What players bring along, as it is in the tables.</summary>
public sealed class CarriedTests
{
    private const long One = FixedMath.One;

    /// <summary>
    /// Each prop gets a battle of its own, so that one prop's effects cannot disturb the next. The
    /// role needs the first two seconds to appear, and the name in the assertion tells which prop
    /// failed.
    /// </summary>
    [Fact]
    public void Every_thing_can_be_used_once_for_each_that_was_brought()
    {
        foreach (var thing in Tables.Props.Datas)
        {
            using var battle = new WholeBattle(4, info => info.PlayerDatas[0].PropList = [new(0, new() { Id = thing.Id, Count = 1 })]);
            battle.RunSeconds(2);
            battle.Players[0].TryUsePropItem(thing.Id);
            battle.RunSeconds(3);
            Assert.True(battle.Players[0].PropList.Single().LeftCnt == 0, thing.Name);
        }
    }

    /// <summary>A slowed hero, a friend and an opponent stand together, all of them half well.</summary>
    [Theory]
    [InlineData(1, "hero +50%")]
    [InlineData(2, "hero Quick Feet, opponent Hatchoo")]
    [InlineData(3, "hero +35%, hero no Sticky Shoes, friend +35%")]
    [InlineData(4, "opponent hurt, opponent pushed")]
    [InlineData(5, "hero shield")]
    [InlineData(6, "hero Quick Feet, hero no Sticky Shoes")]
    [InlineData(7, "hero Worse Temper")]
    [InlineData(8, "7 Loose marble")]
    [InlineData(9, "hero Nobody here")]
    [InlineData(10, "opponent Sticky Shoes, opponent hurt")]
    [InlineData(11, "2 Wind-up mouse")]
    [InlineData(12, "hero Not yet")]
    public void A_trick_does_what_it_says_and_nothing_else(uint trick, string effects)
    {
        // The buff that tricks 3 and 6 are expected to take away, seen as "hero no Sticky Shoes".
        const int Slow = 9001;
        using var battle = WholeBattle.Of([11, 11, 11], info => info.PlayerDatas[0].PropList = [new(0, new() { Id = trick, Count = 1 })]);
        var heroes = battle.LineUp(0, 25, -10);
        battle.RunSeconds(1);
        // Half health leaves room both for healing and for harm. Hit takes whole points, hence the
        // division by One.
        foreach (var hero in heroes)
            SkillFixture.Hit(hero, null, hero.Unit!.HpAttr.MaxValue / One / 2);
        heroes[0].Buff.AddBuff(Slow, 0, heroes[0], 1, 0);
        battle.Run(1);

        // A copy of the entities before the trick. Whatever exists afterwards but is not in it was
        // created by the trick and is reported by count and name, such as "7 Loose marble".
        var there = battle.Context.EntityMgr.EntityList.ToHashSet();
        var before = heroes.Select(Look).ToArray();
        battle.Players[0].TryUsePropItem(trick);
        battle.Run(4);

        // The players' order fixes the roles: the second is the opponent and the third the friend.
        var seen = heroes.Zip(before, ["hero", "opponent", "friend"]).SelectMany(one => Compare(one.Third, one.Second, Look(one.First)))
            .Concat(battle.Context.EntityMgr.EntityList.Except(there).CountBy(thing => thing.Res.Name).Select(things => $"{things.Value} {things.Key}"));
        // Both lists are sorted because the order of effects does not matter. An effect that is
        // not in the expected text fails the test just like a missing one.
        Assert.Equal(effects.Split(", ").Order(), seen.Order());
        // Health from a trick must not be counted as collected health.
        Assert.Equal(0, battle.Players[0].Stat.GetRecordCount(BattlePlayerRecordType.HpCollection));

        // Copies the values, since the hero itself goes on changing. Health is in whole percent,
        // rounded down, and the place is the x coordinate only, along which the heroes are lined
        // up.
        static (long Health, long Shield, long Place, string[] Buffs) Look(Entity hero) => (
            hero.Unit!.HpAttr.ValueRatio * 100 / One, hero.Unit.ShieldVal, hero.Transform2D.Pos.x,
            [.. hero.Buff.BuffList.Select(buff => buff.Res.Name)]);

        static IEnumerable<string> Compare(
            string who, (long Health, long Shield, long Place, string[] Buffs) old, (long Health, long Shield, long Place, string[] Buffs) now)
        {
            // A rise of one point is ignored, so that a little recovery within the four frames
            // does not count as an effect: 50 to 51 reports nothing, 50 to 85 reports "+35%". A
            // drop has no such margin.
            if (now.Health > old.Health + 1)
                yield return $"{who} +{now.Health - old.Health}%";
            if (now.Health < old.Health)
                yield return $"{who} hurt";
            if (now.Shield > old.Shield)
                yield return $"{who} shield";
            if (now.Place != old.Place)
                yield return $"{who} pushed";
            foreach (var buff in now.Buffs.Except(old.Buffs))
                yield return $"{who} {buff}";
            foreach (var buff in old.Buffs.Except(now.Buffs))
                yield return $"{who} no {buff}";
        }
    }

    /// <summary>
    /// Camps alternate in the player list, so the user and the third player are healed, and the
    /// second and fourth are not. They all stand on the same spot, which leaves the camp as the
    /// only difference.
    /// </summary>
    [Fact]
    public void An_alarm_clock_is_for_friends()
    {
        using var battle = new WholeBattle(4, info => info.PlayerDatas[0].PropList = [new(0, new() { Id = 3, Count = 1 })]);
        battle.RunSeconds(2);
        foreach (var player in battle.Players)
            player.RoleEntity!.Transform2D.Pos = new Vector2d(12 * One, 10 * One);

        // Their homes mend nobody any more.
        battle.RunSeconds(1);
        // Everybody is down to 1 health, far below the limit of 10 that tells healed players from
        // the others. No frame runs between using the prop and the check, so the healing has to
        // happen within the call.
        foreach (var player in battle.Players)
            player.RoleEntity!.Unit!.HpAttr.SetBaseValue(One, null);
        battle.Players[0].TryUsePropItem(3);
        Assert.Equal([true, false, true, false], battle.Players.Select(player => player.RoleEntity!.Unit!.HpAttr.Value > 10 * One));
    }

    /// <summary>
    /// Both battles have the same seed and the same input, so different hashes mean that the
    /// simulation depends on something else, such as state left over from the first battle.
    /// </summary>
    [Fact]
    public void A_battle_with_every_charm_in_every_pocket_ends_the_same_way_twice()
    {
        Localization.CreateInstance();
        Assert.Equal(Play(), Play());

        static ulong Play()
        {
            var info = GameCreateInfo.CreateSinglePlayer(3, 1001, 6, 4);
            foreach (var player in info.PlayerDatas)
            {
                player.IsComputer = true;
                player.CrystalPages = [new() { Id = 1, Crystals = [.. Tables.Runes.Datas.Select(charm => KeyValuePair.Create(charm.Id, 5u))] }];
            }
            var context = GameContext.Create(info.MapConfig.Mode);
            context.Initialize(info);
            context.Start();
            context.FrameSynchr.Advance(float.MaxValue, 200 * 25);
            // The battle must be over within the 5000 frames. The hash is then taken before the
            // context is stopped and torn down.
            Assert.True(context.Finished);
            var hash = StateHash.Of(context);
            context.Stop();
            context.Uninitialize();
            return hash;
        }
    }

    [Fact]
    public void Charms_have_as_many_levels_as_can_be_paid_for() => Assert.All(Tables.Runes.Datas, charm =>
        Assert.Equal((int)Tables.GetRuneMaxLevel(charm.Quality), Crystal.GetCrystalRes(charm.Id)!.LvlRes.Length));

    /// <summary>
    /// The change is compared with the text shown to players. An attribute that goes from 1000 to
    /// 1025 gives 2.5, so the description of that level must contain "2.5%". The absolute value is
    /// used because some charms lower their attribute.
    /// </summary>
    [Theory]
    [InlineData(1, AttrType.MaxHp)]
    [InlineData(2, AttrType.AttackPointRatio)]
    [InlineData(3, AttrType.MoveSpeed)]
    [InlineData(4, AttrType.DamageSufferRatio)]
    [InlineData(5, AttrType.AttackSpeedRatio)]
    [InlineData(6, AttrType.HpRecoverRatio)]
    [InlineData(7, AttrType.AttackDistanceRatio)]
    [InlineData(8, AttrType.SkillCdTimeRatio)]
    public void Each_level_of_a_charm_brings_what_its_page_says(uint charm, AttrType attr)
    {
        var without = Measure(0);
        for (var level = 1u; level <= Tables.GetRuneMaxLevel(Tables.GetRune(charm)!.Quality); level++)
        {
            var percent = Math.Abs(Math.Round((double)(Measure(level) - without) / without * 100, 2));
            Assert.Contains($"{percent}%", Crystal.GetCrystalRes(charm)!.GetLocalizedDesc((int)level));
        }

        // Starts a new battle for each level. Level 0 stands for no charm and gives the value to
        // compare with.
        long Measure(uint level)
        {
            using var battle = WithCharm(level == 0 ? 0 : charm, level: level);
            return Pair(battle).Carrier.Attr.GetAttrValue(attr);
        }
    }

    /// <summary>
    /// The carrier is hit for 10 and the attacker loses 7 in return. If both carry the burr, the
    /// returned damage must not be returned again, or the attacker would lose more than 7.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(25)]
    public void A_burr_scratches_once_whatever_the_other_carries(uint charmOfOther)
    {
        using var battle = WithCharm(25, charmOfOther);
        var (carrier, other) = Pair(battle);
        var before = other.Unit!.HpAttr.Value;
        SkillFixture.Hit(carrier, other, 10);
        Assert.Equal(7, (before - other.Unit.HpAttr.Value) / One);
    }

    [Fact]
    public void A_bottle_keeps_warm_after_a_rest()
    {
        using var battle = WithCharm(26);
        var (carrier, other) = Pair(battle);
        carrier.Unit!.GoDie(DeathReason.Hp, null);
        battle.RunSeconds(12);
        // The role is read again from the player after the twelve seconds, because coming back may
        // have given them another entity.
        var risen = battle.Players[0].RoleEntity!;
        risen.Unit!.HpAttr.SetBaseValue(300 * One, null);
        SkillFixture.Hit(risen, other, 90);
        // The whole hit of 90 is absorbed, so health stays at 300.
        Assert.Equal(300, risen.Unit.HpAttr.Value / One);
    }

    [Fact]
    public void Flour_slows_who_is_near_once_things_look_bad()
    {
        using var battle = WithCharm(28);
        var (carrier, other) = Pair(battle);
        battle.Run(5);
        Assert.False(other.Buff.HasBuff(9001));
        // Low health is the condition: the same five frames at full health did not slow the other.
        carrier.Unit!.HpAttr.SetBaseValue(50 * One, null);
        battle.Run(5);
        Assert.True(other.Buff.HasBuff(9001));
    }

    [Fact]
    public void Sugar_turns_breath_into_a_masterpiece()
    {
        using var battle = WithCharm(29);
        var (carrier, _) = Pair(battle);
        var masterpiece = carrier.Skill!.GetSkillBySlot(2)!;
        masterpiece.SetStoreState(0, 0);
        // At 1 health there is room for the recovery of 400 that is to be turned into store.
        carrier.Unit!.HpAttr.SetBaseValue(One, null);
        carrier.Unit.Recover(400 * One, 0, carrier);
        Assert.InRange(masterpiece.StoreRatio, One * 3 / 10, One * 4 / 10);
    }

    [Fact]
    public void Gum_slows_whoever_is_hit()
    {
        using var battle = WithCharm(31);
        var (carrier, other) = Pair(battle);
        var speed = other.Attr.GetAttrValue(AttrType.MoveSpeed);
        SkillFixture.Hit(other, carrier, 10);
        // The speed is compared with the victim's own speed before the hit, in whole percent and
        // without a frame in between.
        Assert.Equal(84, other.Attr.GetAttrValue(AttrType.MoveSpeed) * 100 / speed);
    }

    [Fact]
    public void Fireflies_mend_friends_and_their_owner()
    {
        // The battle with charm 2, which changes attack, shows how much health comes back by
        // itself in six seconds. Only what goes beyond that is credited to the fireflies.
        Assert.InRange(Mended(12) - Mended(2), 25, 35);

        static long Mended(uint charm)
        {
            using var battle = WithCharm(charm);
            var hp = Pair(battle).Carrier.Unit!.HpAttr;
            hp.SetBaseValue(100 * One, null);
            battle.RunSeconds(6);
            return hp.Value / One;
        }
    }

    [Fact]
    public void A_mainspring_fills_the_masterpiece_faster()
    {
        // The quotient is in percent: 116 means 16% more store in the same ten seconds. Charm 1
        // changes maximum health and serves as the normal pace.
        Assert.InRange(Filled(11) * 100 / Filled(1), 115, 117);

        static long Filled(uint charm)
        {
            using var battle = WithCharm(charm);
            var masterpiece = Pair(battle).Carrier.Skill!.GetSkillBySlot(2)!;
            masterpiece.SetStoreState(0, 0);
            battle.RunSeconds(10);
            return masterpiece.StoreRatio;
        }
    }

    /// <summary>Two gunners, the first with a charm.</summary>
    private static WholeBattle WithCharm(uint charm, uint others = 0, uint level = 5) => WholeBattle.Of([11, 11], info =>
    {
        // An id of 0 gives an empty page, so "no charm" runs through the same setup as a charm.
        foreach (var (player, id) in info.PlayerDatas.Zip([charm, others]))
            player.CrystalPages = [new() { Id = 1, Crystals = id == 0 ? [] : [KeyValuePair.Create(id, level)] }];
    });

    /// <summary>
    /// Returns the heroes in player order, so the first is the one that WithCharm gave the charm
    /// to.
    /// </summary>
    private static (Entity Carrier, Entity Other) Pair(WholeBattle battle)
    {
        var heroes = battle.LineUp(0, 20);
        battle.RunSeconds(1);
        return (heroes[0], heroes[1]);
    }
}
