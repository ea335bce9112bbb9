/*
 * Places units of the real game data on a map, lets frames run and checks health, targets and
 * buffs. Positions are multiples of One, and most units stand on the line y = 5, so the difference
 * in x is their distance. Units belong to camp 1 unless a test passes another camp. Some tests let
 * the units fight by themselves, while others inject a single hit through BeAttack or
 * SkillFixture.Hit and watch the reaction.
 */
namespace Skirmish.Battle.Tests;

/// <summary>Fights between the units of the game.</summary>
public sealed class FightTests : BattleFixture
{
    private const long One = FixedMath.One;

    [Theory]
    [InlineData(1310, 4, 100)]
    [InlineData(201, 7, 180)]
    public void Kettles_and_mills_shoot_at_nearby_enemies(uint resId, long distance, long damage)
    {
        Create(resId, 5 * One, 5 * One);
        var near = Create(11, (5 + distance) * One, 5 * One, camp: 2).Unit!;
        var far = Create(11, 15 * One, 5 * One, camp: 2).Unit!;
        Run(100);

        // The tolerance of 25 points allows 75 to 125 for the kettle and 155 to 205 for the mill.
        // The far enemy, 10 units away, must stay unhurt.
        Assert.InRange(near.HpAttr.MaxValue - near.HpAttr.Value, (damage - 25) * One, (damage + 25) * One);
        Assert.Equal(far.HpAttr.MaxValue, far.HpAttr.Value);
    }

    /// <summary>The fighter holds the fire button at the maximum range of the weapon.</summary>
    [Theory]
    [InlineData(201)]
    [InlineData(203)]
    [InlineData(552)]
    public void No_fighter_can_defeat_a_mill_alone_without_losing_much_health(uint resId)
    {
        foreach (var role in Tables.Roles.Datas)
        {
            var mill = Create(resId, 5 * One, 5 * One).Unit!;
            var fighter = Create(role.Id, 5 * One, 5 * One, camp: 2).Unit!;
            var weapon = fighter.Entity.WeaponCtrl!;
            // The cast distance is counted from the edge of the mill, so its radius is added. The
            // fighter stands to the right and therefore aims left.
            fighter.Entity.Transform2D.Pos += new Vector2d(weapon.CurrentWeapon!.CastDistance + mill.Entity.Physics2D!.Radius, 0);
            weapon.WeaponDir = Vector2d.Left;
            weapon.IsPressed = true;
            var isHurt = false;
            // 25 frames are one second. The loop also ends when the mill dies or leaves camp 1,
            // and then isHurt is still false and the test fails for this role.
            for (var second = 0; second < 30 && !isHurt && mill is { IsAlive: true, Entity.CampId: 1 }; second++)
            {
                Run(25);
                isHurt = !fighter.IsAlive || fighter.HpAttr.ValueRatio < FixedMath.One * 4 / 5;
            }

            Assert.True(isHurt, $"{role.Id}");
            // Either entity can be gone after the fight. The next role starts at the same place,
            // so both are removed and a frame passes first.
            fighter.Entity?.DestroySelf();
            mill.Entity?.DestroySelf();
            Run(1);
        }
    }

    [Fact]
    public void A_cuckoo_house_takes_little_damage_unless_enemy_soldiers_are_near()
    {
        var house = Create(202, 5 * One, 5 * One);
        // The house gets two frames to notice who is near before each hit is measured.
        Run(2);
        Assert.Equal(10, Hit());

        var soldier = Create(553, 9 * One, 5 * One, camp: 2);
        Run(2);
        Assert.Equal(100, Hit());

        soldier.DestroySelf();
        Run(2);
        Assert.Equal(10, Hit());

        long Hit()
        {
            var before = house.Unit!.HpAttr.Value;
            SkillFixture.Hit(house, null, 100);
            return (before - house.Unit.HpAttr.Value) / One;
        }
    }

    [Theory]
    [InlineData(11)]
    [InlineData(101)]
    [InlineData(553)]
    public void A_loose_marble_stuns_an_enemy_that_steps_on_it(uint walker)
    {
        var marble = Create(2412, 5 * One, 5 * One);
        // The team mate has to come first, because the marble is used up by the first enemy.
        var teamMate = Create(walker, 5 * One, 5 * One);
        Run(2);
        Assert.Equal((false, false), (teamMate.Buff.HasBuff(9002), marble.Destroyed));

        var opponent = Create(walker, 5 * One, 5 * One, camp: 2);
        Run(2);
        Assert.Equal((true, true), (opponent.Buff.HasBuff(9002), marble.Destroyed));
    }

    [Fact]
    public void A_beetle_chases_and_attacks_a_fighter_that_damages_it()
    {
        var beetle = Create(101, 5 * One, 5 * One, camp: 0).Unit!;
        var fighter = Create(11, 13 * One, 5 * One, camp: 2).Unit!;
        Run(50);
        Assert.Equal((AiState.Idle, fighter.HpAttr.MaxValue), (beetle.AiState, fighter.HpAttr.Value));

        // The fighter is still 6 units away and does not move or shoot, so it can only lose health
        // if the beetle reacts to the hit.
        fighter.Entity.Transform2D.Pos = new Vector2d(11 * One, 5 * One);
        var hit = new AttackInfo { AttackPoint = One, Attacker = fighter.Entity };
        beetle.BeAttack(ref hit);
        Run(100);
        Assert.True(fighter.HpAttr.Value < fighter.HpAttr.MaxValue);
    }

    [Fact]
    public void A_mill_attacks_an_enemy_that_damages_a_fighter_of_its_camp()
    {
        var mill = Create(201, 5 * One, 5 * One).Unit!;
        var fighter = AddFighter(1, camp: 1, x: 7);
        var attacker = AddFighter(2, camp: 2, x: 9);
        // This enemy is closer to the mill than the attacker is, so the lock below cannot be
        // explained by distance.
        AddFighter(3, camp: 2, x: 6);

        // New fighters are invulnerable for three seconds.
        Run(80);
        // 80 frames are 3.2 s, so the invulnerability is over. Enemies nearby are not enough to
        // make the mill lock on to one of these fighters.
        Assert.Null(mill.LockTarget.Value);

        var hit = new AttackInfo { AttackPoint = One, Attacker = attacker.Entity };
        fighter.BeAttack(ref hit);
        Run(1);
        Assert.Equal(attacker, mill.LockTarget.Value);

        // The target is now 15 units away, and the mill must let it go.
        attacker.Entity.Transform2D.Pos = new Vector2d(20 * One, 5 * One);
        Run(2);
        Assert.Null(mill.LockTarget.Value);
    }

    private ComGameUnit AddFighter(uint playerId, uint camp, long x)
    {
        var player = AddPlayer(playerId, camp, 11);
        player.ChangeRole(11);
        // The role entity is read only after ChangeRole and must exist by then.
        player.RoleEntity!.Transform2D.Pos = new Vector2d(x * One, 5 * One);
        return player.RoleEntity.Unit!;
    }
}
