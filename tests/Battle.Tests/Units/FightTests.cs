namespace Skirmish.Battle.Tests;

/// <summary>The things of the game itself fight each other.</summary>
public sealed class FightTests : BattleFixture
{
    private const long One = FixedMath.One;

    [Theory]
    [InlineData(1310, 4, 100)]
    [InlineData(201, 7, 180)]
    public void Kettles_and_mills_spit_at_who_comes_near(uint resId, long distance, long damage)
    {
        Create(resId, 5 * One, 5 * One);
        var near = Create(11, (5 + distance) * One, 5 * One, camp: 2).Unit!;
        var far = Create(11, 15 * One, 5 * One, camp: 2).Unit!;
        Run(100);

        Assert.InRange(near.HpAttr.MaxValue - near.HpAttr.Value, (damage - 25) * One, (damage + 25) * One);
        Assert.Equal(far.HpAttr.MaxValue, far.HpAttr.Value);
    }

    /// <summary>As far away as his weapon reaches, with a finger on the trigger.</summary>
    [Theory]
    [InlineData(201)]
    [InlineData(203)]
    [InlineData(552)]
    public void Nobody_alone_knocks_a_mill_over_unhurt(uint resId)
    {
        foreach (var role in Tables.Roles.Datas)
        {
            var mill = Create(resId, 5 * One, 5 * One).Unit!;
            var hero = Create(role.Id, 5 * One, 5 * One, camp: 2).Unit!;
            var weapon = hero.Entity.WeaponCtrl!;
            hero.Entity.Transform2D.Pos += new Vector2d(weapon.CurrentWeapon!.CastDistance + mill.Entity.Physics2D!.Radius, 0);
            weapon.WeaponDir = Vector2d.Left;
            weapon.IsPressed = true;
            var isHurt = false;
            for (var second = 0; second < 30 && !isHurt && mill is { IsAlive: true, Entity.CampId: 1 }; second++)
            {
                Run(25);
                isHurt = !hero.IsAlive || hero.HpAttr.ValueRatio < FixedMath.One * 4 / 5;
            }

            Assert.True(isHurt, $"{role.Id}");
            hero.Entity?.DestroySelf();
            mill.Entity?.DestroySelf();
            Run(1);
        }
    }

    [Fact]
    public void A_cuckoo_house_hardly_feels_anything_until_soldiers_are_at_its_door()
    {
        var house = Create(202, 5 * One, 5 * One);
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
    public void Whoever_steps_on_a_loose_marble_sits_down(uint walker)
    {
        var marble = Create(2412, 5 * One, 5 * One);
        var friend = Create(walker, 5 * One, 5 * One);
        Run(2);
        Assert.Equal((false, false), (friend.Buff.HasBuff(9002), marble.Destroyed));

        var opponent = Create(walker, 5 * One, 5 * One, camp: 2);
        Run(2);
        Assert.Equal((true, true), (opponent.Buff.HasBuff(9002), marble.Destroyed));
    }

    [Fact]
    public void A_beetle_chases_who_hurts_it_and_bites()
    {
        var beetle = Create(101, 5 * One, 5 * One, camp: 0).Unit!;
        var hero = Create(11, 13 * One, 5 * One, camp: 2).Unit!;
        Run(50);
        Assert.Equal((AiState.Idle, hero.HpAttr.MaxValue), (beetle.AiState, hero.HpAttr.Value));

        hero.Entity.Transform2D.Pos = new Vector2d(11 * One, 5 * One);
        var hit = new AttackInfo { AttackPoint = One, Attacker = hero.Entity };
        beetle.BeAttack(ref hit);
        Run(100);
        Assert.True(hero.HpAttr.Value < hero.HpAttr.MaxValue);
    }

    [Fact]
    public void A_mill_turns_to_whoever_hits_a_hero_of_its_camp()
    {
        var mill = Create(201, 5 * One, 5 * One).Unit!;
        var hero = Enter(1, camp: 1, x: 7);
        var villain = Enter(2, camp: 2, x: 9);
        Enter(3, camp: 2, x: 6);

        // Whoever enters cannot be hurt for three seconds.
        Run(80);
        Assert.Null(mill.LockTarget.Value);

        var hit = new AttackInfo { AttackPoint = One, Attacker = villain.Entity };
        hero.BeAttack(ref hit);
        Run(1);
        Assert.Equal(villain, mill.LockTarget.Value);

        villain.Entity.Transform2D.Pos = new Vector2d(20 * One, 5 * One);
        Run(2);
        Assert.Null(mill.LockTarget.Value);
    }

    private ComGameUnit Enter(uint playerId, uint camp, long x)
    {
        var player = AddPlayer(playerId, camp, 11);
        player.ChangeRole(11);
        player.RoleEntity!.Transform2D.Pos = new Vector2d(x * One, 5 * One);
        return player.RoleEntity.Unit!;
    }
}
