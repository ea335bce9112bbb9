/*
 * Creates monsters, bases and towers in a small battle and advances it frame by frame to check how
 * they pick targets, react to damage and find their way. Tests that depend on exact distances
 * register their own unit types with Define before they call Create; these types get no movement
 * component, so they stay where they are put. The other tests use unit ids that already have a
 * definition and judge the walk by lost health or by the distance from home.
 */
namespace Skirmish.Battle.Tests;

public sealed class MonsterTests : BattleFixture
{
    private const uint Monster = 900131;
    private const uint Tower = 900132;
    private const uint Base = 900133;
    private const long One = FixedMath.One;

    [Fact]
    public void A_monster_attacks_enemies_that_it_sees_and_gives_up_when_they_are_far_away()
    {
        // A target is found within 5 units and kept up to 5 + 2 = 7. The monster stands at x = 5,
        // so the enemy's places at 9, 11 and 15 are 4, 6 and 10 units away: seen, still followed,
        // and lost.
        Define(new ResMonsterUnit { ViewDistance = 5 * One, TargetTraceDist = 2 * One });
        var monster = Create(Monster, 5 * One, 5 * One, camp: 0).Unit!;
        Run(30);
        Assert.Equal(AiState.Idle, monster.AiState);

        // The second fight must end after the same time as the first.
        var enemy = Create(Monster, 9 * One, 5 * One);
        for (var fight = 1; fight <= 2; fight++)
        {
            enemy.Transform2D.Pos = new Vector2d(9 * One, 5 * One);
            Run(30);
            Assert.Equal((AiState.Attack, enemy.Unit), (monster.AiState, monster.CurrentAttackTarget.Value));

            // The enemy is beyond the view distance, but near enough to be followed. Then it is too far away, and the monster
            // gives up after two updates without a target.
            enemy.Transform2D.Pos = new Vector2d(11 * One, 5 * One);
            Run(30);
            Assert.Equal(enemy.Unit, monster.CurrentAttackTarget.Value);
            enemy.Transform2D.Pos = new Vector2d(15 * One, 5 * One);
            // After 13 frames the monster must still be attacking, after 26 it must be idle. A
            // count left over from the first fight would end the second one too early.
            Run(13);
            Assert.Equal(AiState.Attack, monster.AiState);
            Run(13);
            Assert.Equal(AiState.Idle, monster.AiState);
        }
    }

    [Theory]
    [InlineData(6, AiState.Attack)]
    [InlineData(9, AiState.Idle)]
    public void A_peaceful_monster_only_reacts_to_attacks_from_nearby(int distance, AiState state)
    {
        // The search interval of 0 makes the monster peaceful: it holds ForbidAttack until
        // somebody hits it. The reach is again 5 + 2 = 7, so it answers an attacker 6 units away
        // and ignores one at 9.
        Define(new ResMonsterUnit { ViewDistance = 5 * One, TargetTraceDist = 2 * One, TargetFindItvlMs = 0 });
        var monster = Create(Monster, 5 * One, 5 * One, camp: 0).Unit!;
        var enemy = Create(Monster, (5 + distance) * One, 5 * One);
        Run(30);
        Assert.True(monster.AiState == AiState.Idle && monster.Entity.Abnormity.Check(EntityAbnormityType.ForbidAttack));

        var info = new AttackInfo { AttackPoint = One, Attacker = enemy };
        // No frame runs between this blow and the asserts, so BeAttack itself has to change the
        // state and lift the ban on attacking.
        monster.BeAttack(ref info);
        Assert.Equal(state, monster.AiState);
        Assert.Equal(state == AiState.Idle, monster.Entity.Abnormity.Check(EntityAbnormityType.ForbidAttack));
    }

    [Fact]
    public void Bases_only_attack_other_bases()
    {
        Define(new ResMonsterUnit());
        Define<ComBaseUnit>(Base, new BaseUnitMeta());
        var ownBase = Create(Base, 5 * One, 5 * One).Unit!;
        Create(Monster, 6 * One, 5 * One, camp: 2);
        // The hostile monster is only one unit away and well within the search radius, yet it does
        // not count as a target.
        Assert.Null(Find());

        var enemy = Create(Base, 9 * One, 5 * One, camp: 2);
        Assert.Equal(enemy.Unit, Find());

        ComGameUnit? Find()
        {
            // The frame gives a unit that was created just before the chance to take part in the
            // search.
            Run(1);
            return ownBase.FindNearestEnemyUnit(ownBase.Entity.Transform2D.Pos, 10 * One);
        }
    }

    [Fact]
    public void A_defeated_tower_joins_the_camp_of_its_last_attacker()
    {
        Define(new ResMonsterUnit());
        Define<ComOccupyTowerUnit>(Tower, new ResMetaGameUnit { DeathTimeMs = 0 });
        var tower = Create(Tower).Unit!;
        var hit = new AttackInfo { AttackPoint = One, Attacker = Create(Monster, camp: 2), CanKill = true };
        // This hit makes the attacker from camp 2 known to the tower. The deadly loss that follows
        // names no causer, so the new camp can only come from the remembered attacker.
        tower.BeAttack(ref hit);
        tower.ReduceHp(1000 * One, true, null);
        Run(4);

        Assert.Equal((2u, UnitState.Alive, tower.HpAttr.MaxValue), (tower.Entity.CampId, tower.UnitState, tower.HpAttr.Value));
    }

    /// <summary>The weapon range of the peg is shorter than half the width of the house.</summary>
    [Fact]
    public void A_peg_can_attack_a_wide_house()
    {
        const uint peg = 553, house = 202;
        var target = Create(house, 10 * One, 5 * One, camp: 2).Unit!;
        Create(peg, 7 * One, 5 * One);
        // At 25 frames per second the peg has six seconds to hurt a house whose centre is three
        // units away.
        Run(150);
        Assert.True(target.HpAttr.Value < target.HpAttr.MaxValue);
    }

    [Fact]
    public void Monsters_find_a_path_around_an_obstacle_to_their_target_and_back()
    {
        const uint beetle = 101;
        var meadow = Enumerable.Repeat("..............", 4);
        using var battle = new BattleFixture(Draw([.. meadow, "....#.........", .. meadow, ".............."]));
        battle.Create(beetle, 2_600_000, 4_750_000);
        var victim = battle.Create(beetle, 7_200_000, 5_250_000, camp: 2);
        // The victim must not walk around the obstacle itself, so its lost health proves that the
        // attacker did.
        victim.Abnormity.Add(EntityAbnormityType.ForbidMove);
        battle.Run(100);
        Assert.True(victim.Unit!.HpAttr.Value < victim.Unit.HpAttr.MaxValue);

        battle.Context.EntityMgr.DestroyEntity(victim);
        var home = new Vector2d(3_000_000, 5_500_000);
        var stray = battle.Create(beetle, home.x, home.y);
        // Home is the place of creation. Moving the beetle afterwards puts the obstacle between it
        // and its home, and with the victim destroyed it has no enemy to distract it.
        stray.Transform2D.Pos = new Vector2d(6_000_000, 5_500_000);
        battle.Run(250);
        Assert.InRange(stray.Transform2D.Pos.Distance(home), 0, One / 5);
    }

    [Fact]
    public void Wide_monsters_are_not_held_by_the_corner_of_an_obstacle()
    {
        const uint stagBeetle = 579;
        var meadow = Enumerable.Repeat("..............", 4);
        using var battle = new BattleFixture(Draw([.. meadow, "....#.........", .. meadow, ".............."]));
        var home = new Vector2d(3_500_000, 2_500_000);
        var monster = battle.Create(stagBeetle, home.x, home.y);
        // The straight way back runs along x = 3.5, beside the obstacle, so it is the width of the
        // body and not its centre that meets the corner.
        monster.Transform2D.Pos = new Vector2d(3_500_000, 8_500_000);
        battle.Run(250);
        Assert.InRange(monster.Transform2D.Pos.Distance(home), 0, One / 5);
    }

    private static void Define(ResMonsterUnit meta) => Define<ComMonsterUnit>(Monster, meta);

    private static void Define<T>(uint id, ResMetaGameUnit meta)
        where T : ComGameUnit
    {
        var body = new ResMetaPhysics2D { Mask = PhysicsLayer.Unit };
        body.Def.SetType((int)ShapeType.Circle);
        Define(id, Com<ComTransform2D>(), Com<ComPhysics2D>(body), Com<T>(meta));
    }
}
