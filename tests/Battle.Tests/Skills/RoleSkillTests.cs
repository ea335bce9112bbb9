namespace Skirmish.Battle.Tests;

/// <summary>The skills of the game's roles. One fighter casts them at another one that does not move.</summary>
public sealed class RoleSkillTests : IDisposable
{
    private const long One = FixedMath.One;
    private const int MaxCastFrames = 40;

    private WholeBattle _battle = null!;
    private BattlePlayer _caster = null!;
    private BattlePlayer _opponent = null!;

    public void Dispose() => _battle.Dispose();

    /// <summary>The tolerance allows for changes of the balance, but not for a missing or an additional hit.</summary>
    [Theory]
    [InlineData(11, 0, 15, 100, "fan")]
    [InlineData(11, 2, 25, 120, "shock wave")]
    [InlineData(11, 2, 40, 0, "shock wave out of reach")]
    [InlineData(12, 0, 20, 35, "charge")]
    [InlineData(12, 1, 20, 50, "stomp")]
    [InlineData(13, 2, 30, 40, "ring of sparks")]
    [InlineData(13, 2, 44, 40, "ring of sparks, aimed at a distant target")]
    [InlineData(14, 0, 50, 115, "jar of jam")]
    [InlineData(14, 2, 30, 54, "saucers, out and back")]
    [InlineData(14, 2, 44, 54, "saucers, aimed at a distant target")]
    [InlineData(15, 0, 40, 50, "hook")]
    [InlineData(15, 1, 20, 55, "wet fish")]
    [InlineData(15, 2, 40, 90, "net")]
    [InlineData(16, 0, 50, 128, "beam, as long as the oil lasts")]
    [InlineData(24, 0, 30, 81, "big marble, shot at once")]
    [InlineData(24, 2, 40, 85, "ricochet")]
    [InlineData(25, 1, 20, 27, "alarm clock")]
    [InlineData(19, 0, 30, 57, "brambles")]
    [InlineData(19, 2, 30, 90, "roots")]
    [InlineData(20, 2, 30, 48, "swarm")]
    [InlineData(21, 1, 20, 45, "out of the kitchen")]
    [InlineData(21, 2, 30, 40, "gong")]
    [InlineData(22, 2, 30, 130, "sack")]
    [InlineData(23, 2, 25, 114, "big finish, with the bonus for a single team member")]
    public void A_skill_deals_about_the_expected_damage(uint role, int slot, int tenthsAway, int damage, string name)
    {
        StartBattle(role, tenthsAway);
        Cast(slot);
        var dealtDamage = _caster.Stat.PlayerDamage / One;
        Assert.True(dealtDamage >= damage * 2 / 3 && dealtDamage <= damage * 3 / 2, $"{name}: {dealtDamage}");
    }

    [Fact]
    public void A_charge_stuns_its_target_and_ends_there()
    {
        StartBattle(12, 20);
        Cast(0, frames: 12);
        Assert.True(_opponent.RoleEntity!.Abnormity.Check(EntityAbnormityType.ForbidMove));
        Assert.True(_caster.RoleEntity!.Transform2D.Pos.Distance(_opponent.RoleEntity.Transform2D.Pos) < 3 * One / 2);
    }

    [Fact]
    public void The_healing_skill_heals_its_caster()
    {
        StartBattle(13, 20);
        var hp = _caster.RoleEntity!.Unit!.HpAttr;
        hp.SetBaseValue(200 * One, null);
        Cast(1);
        Assert.InRange(hp.Value, 258 * One, 265 * One);
    }

    [Fact]
    public void A_turret_shoots_at_nearby_enemies()
    {
        StartBattle(13, 30);
        Cast(0, frames: 100);
        Assert.True(_caster.Stat.PlayerDamage > 0);
    }

    [Fact]
    public void A_skill_without_a_charge_does_nothing_until_it_is_charged_again()
    {
        StartBattle(12, 20);
        Cast(1);
        var damageOfOneCast = _caster.Stat.PlayerDamage;
        Cast(1);
        Assert.True(damageOfOneCast > 0);
        Assert.Equal(damageOfOneCast, _caster.Stat.PlayerDamage);

        _battle.RunSeconds(6);
        Cast(1);
        Assert.Equal(2 * damageOfOneCast, _caster.Stat.PlayerDamage);
    }

    [Fact]
    public void A_pot_lid_blocks_a_hook()
    {
        StartBattle(15, 40, opponentRole: 21);
        var warden = _opponent.RoleEntity!;
        warden.Skill!.GetSkillBySlot(0)!.SetStoreState(1, 0);
        _battle.Run(2);
        warden.Skill.GetSkillBySlot(0)!.AiCastSkill(null, 0);
        _battle.Run(5);
        var pos = warden.Transform2D.Pos;
        Cast(0);
        Assert.Equal((0, pos), (_caster.Stat.PlayerDamage, warden.Transform2D.Pos));
    }

    /// <summary>On this map, every hit pushes its target, and the lantern hits six times per second.</summary>
    [Fact]
    public void On_the_polished_table_players_can_walk_towards_an_attacking_lantern()
    {
        const uint PolishedTable = 1012;
        StartBattle(16, 35);
        _caster.AddExtraBuff(PolishedTable);
        _opponent.MoveDirection = -Vector2d.Right;
        _battle.RunSeconds(2);
        Assert.InRange(_caster.RoleEntity!.Transform2D.Pos.Distance(_opponent.RoleEntity!.Transform2D.Pos), 0, 2 * One);
    }

    private void StartBattle(uint role, int tenthsAway, uint opponentRole = 12)
    {
        _battle = WholeBattle.WithRoles([role, opponentRole]);
        _battle.LineUp(0, tenthsAway);
        (_caster, _opponent) = (_battle.Players[0], _battle.Players[1]);
        foreach (var skill in _caster.RoleEntity!.Skill!.Skills)
            skill.SetStoreState(1, 0);
        _battle.Run(10);
    }

    private void Cast(int slot, int frames = MaxCastFrames)
    {
        _caster.RoleEntity!.Skill!.GetSkillBySlot(slot)!.AiCastSkill(_opponent.RoleEntity, 0);
        _battle.Run(frames);
    }
}
