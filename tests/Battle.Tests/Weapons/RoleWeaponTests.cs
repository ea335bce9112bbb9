namespace Skirmish.Battle.Tests;

/// <summary>The weapons of the game's roles. One fighter attacks another one that does not move.</summary>
public sealed class RoleWeaponTests : IDisposable
{
    private const long One = FixedMath.One;

    // The juggler's saucers hit twice: on the way out and on the way back.
    private const uint Juggler = 14;

    private WholeBattle _battle = null!;
    private Entity _fighter = null!;
    private Entity _other = null!;
    private int _hits;

    public static TheoryData<uint> Roles => [.. from role in Tables.Roles.Datas select role.Id];

    public void Dispose() => _battle.Dispose();

    [Theory, MemberData(nameof(Roles))]
    public void Aimed_attacks_hit_a_target_at_any_distance_within_range(uint role)
    {
        StartBattle(role);
        foreach (var percent in (int[])[30, 60, 95])
        {
            var attacks = 0;
            _fighter.WeaponCtrl!.StartOneAttackCallback = _ => attacks++;
            PlaceTarget(new Vector2d(Reach * percent / 100, 0));
            Aim();
            var hits = CountHits();
            Assert.True(hits > 0 && hits >= attacks - 1, $"at {percent}% of its reach {hits} of {attacks}");
        }
    }

    [Theory, MemberData(nameof(Roles))]
    public void Holding_the_fire_button_hits_a_target_that_returns_into_range(uint role)
    {
        StartBattle(role);
        foreach (var (offset, isHit) in ((Vector2d, bool)[])[(new(Reach / 2, 0), true), (new(2 * Reach, 0), false), (new(0, Reach / 2), true)])
        {
            PlaceTarget(offset);
            CountHits();
            Assert.Equal(isHit, CountHits() > 0);
        }
    }

    [Theory, MemberData(nameof(Roles))]
    public void The_damage_of_a_weapon_matches_the_displayed_attributes(uint role)
    {
        StartBattle(role);
        PlaceTarget(new Vector2d(Reach / 2, 0));
        Aim();
        _fighter.WeaponCtrl!.PauseClipConsume();
        var taken = 0L;
        _other.Unit!.SufferCallback += (Entity _, Entity? _, ref AttackInfo info) => taken += info.AttackPoint;
        _battle.RunSeconds(30);

        var page = ResPlayerUnit.GetShowAttrs(role).ToDictionary(attr => attr.Type, attr => attr.Val);
        var expected = 30 * page[AttrShowType.AtkSpeed] * page[AttrShowType.AtkPoint] * (role == Juggler ? 2 : 1);
        Assert.Equal(1, FixedMath.FixToFloat(taken * GameCommon.DamageDisplayFactor) / expected, 0.05f);
    }

    [Theory, MemberData(nameof(Roles))]
    public void Tapping_the_fire_button_does_not_hit_more_often_than_holding_it(uint role)
    {
        StartBattle(role);
        PlaceTarget(new Vector2d(Reach / 2, 0));
        var held = CountHitsWithInput(() => true);
        Assert.InRange(CountHitsWithInput(() => !_fighter.WeaponCtrl!.CurrentWeapon!.IsAttacking), 1, held);
    }

    private long Reach => _fighter.WeaponCtrl!.CurrentWeapon!.CastDistance;

    private void StartBattle(uint role)
    {
        _battle = WholeBattle.WithRoles([role, 12]);
        var fighters = _battle.LineUp(0, 20);
        (_fighter, _other) = (fighters[0], fighters[1]);
        foreach (var fighter in fighters)
            fighter.Abnormity.Add(EntityAbnormityType.ForbidMove);

        _other.Attr.ChangeAttr(AttrType.MaxHp, AttrParam.Mul1, 1000 * One, null, false);
        _other.Unit!.HpAttr.SetBaseValue(_other.Unit.HpAttr.MaxValue, null);
        _other.Unit.SufferCallback += (Entity _, Entity? _, ref AttackInfo _) => _hits++;
        _battle.Players[0].IsUsingWeapon = true;
    }

    private void PlaceTarget(Vector2d offset) => _other.Transform2D.Pos = _fighter.Transform2D.Pos + offset;

    /// <summary>
    /// Aims like mouse input: with a direction, or for weapons that target a position, with a fraction of the range.
    /// </summary>
    private void Aim()
    {
        var offset = _other.Transform2D.Pos - _fighter.Transform2D.Pos;
        var isDirection = _fighter.WeaponCtrl!.CurrentWeapon!.CastType == WeaponCastType.Direction;
        _battle.Players[0].WeaponDir = isDirection ? offset.Normalized : offset.FixDiv(Reach);
    }

    private int CountHits()
    {
        _hits = 0;
        _battle.RunSeconds(3);
        return _hits;
    }

    /// <summary>
    /// Counts the hits of six seconds with this input of the fire button, including the bullets that are still flying then.
    /// </summary>
    private int CountHitsWithInput(Func<bool> isPressed)
    {
        var player = _battle.Players[0];
        player.IsUsingWeapon = false;
        CountHits();
        _hits = 0;
        for (var i = 0; i < 150; i++)
        {
            if (isPressed() != player.IsUsingWeapon)
                _battle.Context.FrameSynchr.SendCommand(new CommandAttack { PlayerID = player.ID, Active = !player.IsUsingWeapon });
            _battle.Run(1);
        }
        player.IsUsingWeapon = false;
        _battle.RunSeconds(1);
        return _hits;
    }
}
