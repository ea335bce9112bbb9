/*
 * Plays short battles with the props and charms of the tables and compares what happens with the
 * expected or described effects. Props and charms are put into the creation info, so they have to
 * be chosen before the battle exists. The prop tests then use the item through TryUsePropItem and
 * look at the changes. Most charm tests create their battle with WithCharm and let GetFighters
 * place the carrier and an opponent near each other. Health, shields, positions and ratios are
 * fixed-point numbers, in which One is 1.
 */
namespace Skirmish.Battle.Tests;

/// <summary>The props and charms of the game that players bring into battles.</summary>
public sealed class PropAndCharmTests
{
    private const long One = FixedMath.One;

    [Fact]
    public void Each_prop_can_be_used()
    {
        foreach (var prop in Tables.Props.Datas)
        {
            // Each prop gets its own battle, so an earlier one cannot influence it. The player has
            // a single piece, and its consumption is the proof that it could be used.
            using var battle = new WholeBattle(4, info => info.PlayerDatas[0].PropList = [new(0, new() { Id = prop.Id, Count = 1 })]);
            battle.RunSeconds(2);
            battle.Players[0].TryUsePropItem(prop.Id);
            battle.RunSeconds(3);
            Assert.True(battle.Players[0].PropList.Single().LeftCnt == 0, prop.Name);
        }
    }

    /// <summary>A slowed fighter, a team mate and an opponent are next to each other, each with half of their health.</summary>
    [Theory]
    [InlineData(1, "fighter +50%")]
    [InlineData(2, "fighter Quick Feet, opponent Hatchoo")]
    [InlineData(3, "fighter +35%, fighter no Sticky Shoes, team mate +35%")]
    [InlineData(4, "opponent hurt, opponent pushed")]
    [InlineData(5, "fighter shield")]
    [InlineData(6, "fighter Quick Feet, fighter no Sticky Shoes")]
    [InlineData(7, "fighter Worse Temper")]
    [InlineData(8, "7 Loose marble")]
    [InlineData(9, "fighter Nobody here")]
    [InlineData(10, "opponent Sticky Shoes, opponent hurt")]
    [InlineData(11, "2 Wind-up mouse")]
    [InlineData(12, "fighter Not yet")]
    public void A_prop_has_exactly_the_described_effects(uint prop, string effects)
    {
        // The fighter has this buff before the prop is used, so that a prop which removes it
        // causes a visible change.
        const int Slow = 9001;
        using var battle = WholeBattle.WithRoles(
            [11, 11, 11], info => info.PlayerDatas[0].PropList = [new(0, new() { Id = prop, Count = 1 })]);
        // The teams alternate, so the second fighter is the opponent and the third one the team
        // mate. The names that are zipped with the fighters below rely on this order.
        var fighters = battle.LineUp(0, 25, -10);
        battle.RunSeconds(1);
        // Half of the health leaves room for changes in both directions. A healing would not be
        // visible at full health.
        foreach (var fighter in fighters)
            SkillFixture.Hit(fighter, null, fighter.Unit!.HpAttr.MaxValue / One / 2);
        fighters[0].Buff.AddBuff(Slow, 0, fighters[0], 1, 0);
        // The hit and the slowing take place before the state is recorded, so they do not show up
        // as effects of the prop.
        battle.Run(1);

        // The set is a copy of the current entities. What the prop creates later is found as the
        // difference to it.
        var oldEntities = battle.Context.EntityMgr.EntityList.ToHashSet();
        // ToArray is essential, because Select is lazy. Without it, the old states would only be
        // read after the prop was used, and nothing would seem to have changed.
        var before = fighters.Select(GetState).ToArray();
        battle.Players[0].TryUsePropItem(prop);
        battle.Run(4);

        var changes = fighters.Zip(before, ["fighter", "opponent", "team mate"])
            .SelectMany(entry => Compare(entry.Third, entry.Second, GetState(entry.First)));
        // New entities are counted by the name of their resource, so seven marbles become "7 Loose
        // marble".
        var newEntities = battle.Context.EntityMgr.EntityList.Except(oldEntities)
            .CountBy(entity => entity.Res.Name).Select(group => $"{group.Value} {group.Key}");
        // Both sides are sorted, so the order of the effects in the test data does not matter. The
        // comparison is exact, and an additional effect makes the test fail as well as a missing
        // one.
        Assert.Equal(effects.Split(", ").Order(), changes.Concat(newEntities).Order());
        Assert.Equal(0, battle.Players[0].Stat.GetRecordCount(BattlePlayerRecordType.HpCollection));

        // Health is a whole percentage of the maximum. Multiplying by 100 before the division by
        // One keeps the digits that would otherwise be cut off.
        static (long Health, long Shield, long X, string[] Buffs) GetState(Entity fighter) => (
            fighter.Unit!.HpAttr.ValueRatio * 100 / One, fighter.Unit.ShieldVal, fighter.Transform2D.Pos.x,
            [.. fighter.Buff.BuffList.Select(buff => buff.Res.Name)]);

        static IEnumerable<string> Compare(
            string name, (long Health, long Shield, long X, string[] Buffs) old, (long Health, long Shield, long X, string[] Buffs) now)
        {
            // A rise by a single percentage point is ignored. From 50 to 51 nothing is reported,
            // but from 50 to 85 the result is "+35%".
            if (now.Health > old.Health + 1)
                yield return $"{name} +{now.Health - old.Health}%";
            if (now.Health < old.Health)
                yield return $"{name} hurt";
            if (now.Shield > old.Shield)
                yield return $"{name} shield";
            if (now.X != old.X)
                yield return $"{name} pushed";
            // Except compares sets of names, so a further buff with a name that was already there
            // is not reported.
            foreach (var buff in now.Buffs.Except(old.Buffs))
                yield return $"{name} {buff}";
            foreach (var buff in old.Buffs.Except(now.Buffs))
                yield return $"{name} no {buff}";
        }
    }

    [Fact]
    public void An_alarm_clock_only_heals_team_mates()
    {
        using var battle = new WholeBattle(4, info => info.PlayerDatas[0].PropList = [new(0, new() { Id = 3, Count = 1 })]);
        battle.RunSeconds(2);
        // All players stand on the same spot, so the distance cannot be the reason why somebody is
        // not healed.
        foreach (var player in battle.Players)
            player.RoleEntity!.Transform2D.Pos = new Vector2d(12 * One, 10 * One);

        // Wait until the healing effect of the born points has ended.
        battle.RunSeconds(1);
        // Everybody has one health point left. The limit of 10 below is therefore only exceeded by
        // those who were healed, and it is checked before another frame runs.
        foreach (var player in battle.Players)
            player.RoleEntity!.Unit!.HpAttr.SetBaseValue(One, null);
        battle.Players[0].TryUsePropItem(3);
        Assert.Equal([true, false, true, false], battle.Players.Select(player => player.RoleEntity!.Unit!.HpAttr.Value > 10 * One));
    }

    [Fact]
    public void A_battle_in_which_all_players_have_all_charms_is_reproducible()
    {
        Localization.CreateInstance();
        // Both battles run one after the other in the same process, so state that the first one
        // leaves behind and that influences the second one is noticed too.
        Assert.Equal(Play(), Play());

        static ulong Play()
        {
            var info = GameCreateInfo.CreateSinglePlayer(3, 1001, 6, 4);
            foreach (var player in info.PlayerDatas)
            {
                // Computers control all players, so the battle needs no input to reach its end.
                player.IsComputer = true;
                player.CrystalPages =
                [
                    new() { Id = 1, Crystals = [.. Tables.Runes.Datas.Select(charm => KeyValuePair.Create(charm.Id, 5u))] },
                ];
            }
            var context = GameContext.Create(info.MapConfig.Mode);
            context.Initialize(info);
            context.Start();
            // The frame limit is 200 seconds at 25 frames per second, which is 5000 frames. The
            // battle must be over by then.
            context.FrameSynchr.Advance(float.MaxValue, 200 * 25);
            Assert.True(context.Finished);
            // The hash has to be taken before the context is stopped and uninitialized, as it
            // should cover the final state of the battle.
            var hash = StateHash.Of(context);
            context.Stop();
            context.Uninitialize();
            return hash;
        }
    }

    /// <summary>
    /// The quality of a charm determines its highest level. Each level needs its own entry in the
    /// resource, so both numbers must be changed together.
    /// </summary>
    [Fact]
    public void Charms_have_as_many_levels_as_players_can_buy() => Assert.All(Tables.Runes.Datas, charm =>
        Assert.Equal((int)Tables.GetRuneMaxLevel(charm.Quality), Crystal.GetCrystalRes(charm.Id)!.LvlRes.Length));

    [Theory]
    [InlineData(1, AttrType.MaxHp)]
    [InlineData(2, AttrType.AttackPointRatio)]
    [InlineData(3, AttrType.MoveSpeed)]
    [InlineData(4, AttrType.DamageSufferRatio)]
    [InlineData(5, AttrType.AttackSpeedRatio)]
    [InlineData(6, AttrType.HpRecoverRatio)]
    [InlineData(7, AttrType.AttackDistanceRatio)]
    [InlineData(8, AttrType.SkillCdTimeRatio)]
    public void Each_level_of_a_charm_gives_the_described_bonus(uint charm, AttrType attr)
    {
        // Level 0 means a battle without the charm, and its attribute is the base for the
        // percentages.
        var baseValue = Measure(0);
        for (var level = 1u; level <= Tables.GetRuneMaxLevel(Tables.GetRune(charm)!.Quality); level++)
        {
            // Some bonuses lower the attribute, such as the damage suffered or the cooldown, so
            // the sign is dropped. A change from 1000 to 960 would be looked up as "4%" in the
            // description of that level.
            var percent = Math.Abs(Math.Round((double)(Measure(level) - baseValue) / baseValue * 100, 2));
            Assert.Contains($"{percent}%", Crystal.GetCrystalRes(charm)!.GetLocalizedDesc((int)level));
        }

        long Measure(uint level)
        {
            using var battle = WithCharm(level == 0 ? 0 : charm, level: level);
            return GetFighters(battle).Carrier.Attr.GetAttrValue(attr);
        }
    }

    [Theory]
    [InlineData(0)]
    [InlineData(25)]
    public void The_burr_damages_an_attacker_once_even_if_both_players_have_it(uint opponentCharm)
    {
        // The opponent hits the carrier for 10 and loses 7 in return. If the opponent has the burr
        // too, the returned damage must not be returned again, so the result is the same.
        using var battle = WithCharm(25, opponentCharm);
        var (carrier, opponent) = GetFighters(battle);
        var before = opponent.Unit!.HpAttr.Value;
        SkillFixture.Hit(carrier, opponent, 10);
        Assert.Equal(7, (before - opponent.Unit.HpAttr.Value) / One);
    }

    [Fact]
    public void The_hot_water_bottle_gives_a_shield_after_a_revival()
    {
        using var battle = WithCharm(26);
        var (carrier, opponent) = GetFighters(battle);
        carrier.Unit!.GoDie(DeathReason.Hp, null);
        battle.RunSeconds(12);
        var revived = battle.Players[0].RoleEntity!;
        // The hit of 90 is smaller than the shield of 100 that the next test expects, so the
        // health must remain at exactly 300.
        revived.Unit!.HpAttr.SetBaseValue(300 * One, null);
        SkillFixture.Hit(revived, opponent, 90);
        Assert.Equal(300, revived.Unit.HpAttr.Value / One);
    }

    [Fact]
    public void The_hot_water_bottle_gives_the_described_shield_to_a_player_who_got_a_random_fighter()
    {
        using var battle = WithCharm(26);
        // The player gives up their role before the random choice, so the shield has to come with
        // the fighter they get afterwards and not with the one they started with.
        battle.Players[0].ChangeRole(0);
        battle.Players[0].RandomChangeValidRole();
        battle.Players[0].Revive();
        Assert.Equal(100, battle.Players[0].RoleEntity!.Unit!.ShieldVal / One);
    }

    [Fact]
    public void The_flour_slows_nearby_enemies_if_its_owner_has_little_health()
    {
        using var battle = WithCharm(28);
        var (carrier, opponent) = GetFighters(battle);
        battle.Run(5);
        // The opponent is already near, but the carrier still has enough health. This shows that
        // the distance alone does not trigger the charm.
        Assert.False(opponent.Buff.HasBuff(9001));
        carrier.Unit!.HpAttr.SetBaseValue(50 * One, null);
        battle.Run(5);
        Assert.True(opponent.Buff.HasBuff(9001));
    }

    [Fact]
    public void A_deadly_blow_does_not_use_up_the_flour()
    {
        using var battle = WithCharm(28);
        var (carrier, opponent) = GetFighters(battle);
        // The blow takes the health below the limit, but it also kills the owner. The charm must
        // still work after the revival, which has happened when the 12 seconds are over.
        WholeBattle.Kill(battle.Players[0], battle.Players[1]);
        battle.RunSeconds(12);
        Assert.True(carrier.Unit!.IsAlive);
        // The owner is moved to the opponent, because the charm only affects enemies nearby.
        carrier.Transform2D.Pos = opponent.Transform2D.Pos;
        carrier.Unit.HpAttr.SetBaseValue(50 * One, null);
        battle.Run(5);
        Assert.True(opponent.Buff.HasBuff(9001));
    }

    [Fact]
    public void The_sugar_charges_the_ultimate_skill_when_its_owner_heals()
    {
        using var battle = WithCharm(29);
        var (carrier, _) = GetFighters(battle);
        var ultimate = carrier.Skill!.GetSkillBySlot(2)!;
        // The skill starts without any charge. No frame runs until the check, so the charge comes
        // from the healing and not from the time.
        ultimate.SetStoreState(0, 0);
        carrier.Unit!.HpAttr.SetBaseValue(One, null);
        carrier.Unit.Recover(400 * One, 0, carrier);
        Assert.InRange(ultimate.StoreRatio, One * 3 / 10, One * 4 / 10);
    }

    [Fact]
    public void The_gum_slows_damaged_enemies()
    {
        using var battle = WithCharm(31);
        var (carrier, opponent) = GetFighters(battle);
        var speed = opponent.Attr.GetAttrValue(AttrType.MoveSpeed);
        SkillFixture.Hit(opponent, carrier, 10);
        // The speed is compared in whole percent of the speed before the hit, so 84 stands for a
        // loss of about 16%.
        Assert.Equal(84, opponent.Attr.GetAttrValue(AttrType.MoveSpeed) * 100 / speed);
    }

    [Fact]
    public void The_fireflies_heal_their_owner()
    {
        // The battle with charm 2 is the comparison. Health that both fighters regain within the
        // six seconds cancels out, and the difference is what the fireflies add.
        Assert.InRange(GetHealthAfterHealing(12) - GetHealthAfterHealing(2), 25, 35);

        static long GetHealthAfterHealing(uint charm)
        {
            using var battle = WithCharm(charm);
            var hp = GetFighters(battle).Carrier.Unit!.HpAttr;
            hp.SetBaseValue(100 * One, null);
            battle.RunSeconds(6);
            return hp.Value / One;
        }
    }

    [Fact]
    public void The_mainspring_charges_the_ultimate_skill_faster()
    {
        // The charge is compared with that of a fighter who has charm 1 instead. A value of 115 to
        // 117 means that it grows 15 to 17% faster.
        Assert.InRange(GetChargeRatio(11) * 100 / GetChargeRatio(1), 115, 117);

        static long GetChargeRatio(uint charm)
        {
            using var battle = WithCharm(charm);
            var ultimate = GetFighters(battle).Carrier.Skill!.GetSkillBySlot(2)!;
            ultimate.SetStoreState(0, 0);
            battle.RunSeconds(10);
            return ultimate.StoreRatio;
        }
    }

    /// <summary>Two players with the same role. The first one has a charm, and the second one can have another.</summary>
    private static WholeBattle WithCharm(uint charm, uint opponentCharm = 0, uint level = 5) => WholeBattle.WithRoles([11, 11], info =>
    {
        // The id 0 stands for no charm and results in an empty page. Both players get the same
        // level.
        foreach (var (player, id) in info.PlayerDatas.Zip([charm, opponentCharm]))
            player.CrystalPages = [new() { Id = 1, Crystals = id == 0 ? [] : [KeyValuePair.Create(id, level)] }];
    });

    /// <summary>
    /// Lines up the fighters at a distance of 20 and runs the battle for a second, so it changes
    /// the battle and is not just a getter. The carrier is the first player, as in WithCharm.
    /// </summary>
    private static (Entity Carrier, Entity Opponent) GetFighters(WholeBattle battle)
    {
        var fighters = battle.LineUp(0, 20);
        battle.RunSeconds(1);
        return (fighters[0], fighters[1]);
    }
}
