/*
 * Tests creatures that belong to an owner, and ghosts. The constructor registers the unit types
 * and puts the owner at (5, 10); Summon places a creature on the same line, so distances are plain
 * differences of x. The tests then move units or change the attack record, run a few frames and
 * read the state of the creature.
 */
namespace Skirmish.Battle.Tests;

public sealed class SlaveTests : BattleFixture
{
    private const uint Fighter = 900351;
    private const uint Slave = 900352;
    private const uint Ghost = 900353;
    private const long One = FixedMath.One;

    private readonly Entity _fighter;

    public SlaveTests()
    {
        Define(Fighter, new ResMetaGameUnit { UnitFlag = UnitTypeFlag.Role });
        // With a view distance of 4 and an AI update every 40 milliseconds, which is one frame,
        // the creature can decide anew in each frame.
        Define<ComSlaveUnit>(Slave, new ResSlaveUnit { ViewDistance = 4 * One, AiUpdateItvls = 40 });
        _fighter = Create(Fighter, 5 * One, 10 * One);
    }

    [Fact]
    public void A_creature_follows_a_distant_owner_immediately_and_a_closer_one_after_a_delay()
    {
        // Nine units from the owner, far enough to follow without delay.
        var slave = Summon(14);
        Run(2);
        Assert.Equal(AiState.Follow, slave.AiState);

        while (slave.AiState == AiState.Follow)
            Run(1);
        Assert.InRange(slave.Entity.Transform2D.Pos.Distance(_fighter.Transform2D.Pos), 4 * One, 5 * One);

        // The creature stopped 4 to 5 units away, so this step makes it 5 to 6. That is no longer
        // close enough to stay, but near enough to wait: it starts in the 38th frame.
        _fighter.Transform2D.Pos -= new Vector2d(One, 0);
        Run(37);
        Assert.Equal(AiState.Idle, slave.AiState);
        Run(1);
        Assert.Equal(AiState.Follow, slave.AiState);
    }

    [Fact]
    public void A_creature_attacks_enemies_near_its_owner_until_it_is_too_far_away()
    {
        var slave = Summon(9);
        // The enemy is 3 units from the owner and one from the creature.
        var enemy = Create(Fighter, 8 * One, 10 * One, camp: 2);
        Run(3);
        Assert.Equal((AiState.Attack, enemy.Unit), (slave.AiState, slave.CurrentAttackTarget.Value));

        // Now the owner is 8 units away, and returning to him takes precedence over the fight
        // within one frame.
        slave.Entity.Transform2D.Pos = new(13 * One, 10 * One);
        Run(1);
        Assert.Equal(AiState.Follow, slave.AiState);
    }

    [Theory]
    [InlineData(0, AiState.Attack)]
    [InlineData(3, AiState.Idle)]
    public void A_creature_only_reacts_to_recent_attacks(int framesSince, AiState state)
    {
        var slave = Summon(9);
        // Six units from the creature and ten from the owner, so the enemy is out of view and only
        // the recorded attack can start a fight.
        var enemy = Create(Fighter, 15 * One, 10 * One, camp: 2);
        Run(2);
        slave.RecordLatestAttacker(enemy.Unit);
        // Moving the frame of the attack back makes it look older without running the battle;
        // three frames are already too old.
        slave.LastBeAttackFrame -= framesSince;
        Run(1);
        Assert.Equal(state, slave.AiState);
    }

    [Fact]
    public void A_ghost_cannot_be_damaged_selected_or_touched()
    {
        Define<ComGhostPlayer>(Ghost, new ResMetaGameUnit());
        var ghost = Create(Ghost, One, One);
        Run(1);
        // The attack is allowed to kill, so unchanged health shows that the ghost ignores it
        // altogether.
        var info = new AttackInfo { AttackPoint = One, CanKill = true };
        ghost.Unit!.BeAttack(ref info);
        Assert.Equal(ghost.Unit.HpAttr.MaxValue, ghost.Unit.HpAttr.Value);
        Assert.False(_fighter.Unit!.CheckSelection(ghost));
        Assert.True(ghost.Abnormity.Check(EntityAbnormityType.IgnoreCollision));
    }

    /// <summary>
    /// Takes x in whole units. The creature shares camp 1 with its owner, and enemies are created
    /// in camp 2.
    /// </summary>
    private ComGameUnit Summon(long x) => Context.EntityMgr.CreateEntity(new()
    {
        ResId = Slave, CampId = 1, Owner = _fighter, Pos = new(x * One, 10 * One),
    })!.Unit!;

    private static void Define(uint id, ResMetaGameUnit meta) => Define<ComGameUnit>(id, meta);

    private static void Define<T>(uint id, ResMetaGameUnit meta)
        where T : ComGameUnit =>
        Define(
            id, Com<ComTransform2D>(), Com<ComPhysics2D>(CircleBody(PhysicsLayer.Unit)),
            Com<ComMovement>(new ResMetaMovement { Speed = 4 * One }), Com<T>(meta));
}
