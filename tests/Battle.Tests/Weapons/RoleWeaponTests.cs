/*
 * Lets the weapon of each role in the tables fire at a target in a real battle and compares hits
 * and damage with what the role promises. StartBattle has to come first in a test, because it
 * fills the fields that the helpers and Dispose use. PlaceTarget then moves the target, Aim sets
 * the direction and the Count methods run frames while a callback on the target increases the
 * shared hit counter.
 */
namespace Skirmish.Battle.Tests;

/// <summary>The weapons of the game's roles. One fighter attacks another one that does not move.</summary>
public sealed class RoleWeaponTests : IDisposable
{
    private const long One = FixedMath.One;

    // The juggler's saucers hit twice: on the way out and on the way back.
    private const uint Juggler = 14;

    private WholeBattle _battle = null!;
    private Entity _fighter = null!;
    private Entity _target = null!;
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
            // Assigning instead of adding drops the counter of the previous distance, so attacks
            // are counted for this distance alone.
            _fighter.WeaponCtrl!.StartOneAttackCallback = _ => attacks++;
            PlaceTarget(new Vector2d(WeaponRange * percent / 100, 0));
            Aim();
            var hits = CountHits();
            // One attack may lack its hit, because its bullet can still be flying when the three
            // seconds end.
            Assert.True(hits > 0 && hits >= attacks - 1, $"at {percent}% of its range: {hits} of {attacks}");
        }
    }

    [Theory, MemberData(nameof(Roles))]
    public void Holding_the_fire_button_hits_a_target_that_returns_into_range(uint role)
    {
        StartBattle(role);
        (Vector2d, bool)[] offsets = [(new(WeaponRange / 2, 0), true), (new(2 * WeaponRange, 0), false), (new(0, WeaponRange / 2), true)];
        foreach (var (offset, isHit) in offsets)
        {
            PlaceTarget(offset);
            // The first count is thrown away: it gives bullets aimed at the previous position time
            // to land and the weapon time to find the target again.
            CountHits();
            Assert.Equal(isHit, CountHits() > 0);
        }
    }

    [Theory, MemberData(nameof(Roles))]
    public void The_damage_of_a_weapon_matches_the_displayed_attributes(uint role)
    {
        StartBattle(role);
        PlaceTarget(new Vector2d(WeaponRange / 2, 0));
        Aim();
        // The expected damage below has no term for reloading, so the clip must not run empty
        // during the 30 seconds.
        _fighter.WeaponCtrl!.PauseClipConsume();
        var dealtDamage = 0L;
        _target.Unit!.SufferCallback += (Entity _, Entity? _, ref AttackInfo info) => dealtDamage += info.AttackPoint;
        _battle.RunSeconds(30);

        var page = ResPlayerUnit.GetShowAttrs(role).ToDictionary(attr => attr.Type, attr => attr.Val);
        // Seconds times attacks per second times damage per attack, so 2 attacks per second of 50
        // points give 3000, or 6000 for the juggler. The comparison uses the ratio with a
        // tolerance of 0.05, which absorbs an attack more or less at the ends.
        var expected = 30 * page[AttrShowType.AtkSpeed] * page[AttrShowType.AtkPoint] * (role == Juggler ? 2 : 1);
        Assert.Equal(1, FixedMath.FixToFloat(dealtDamage * GameCommon.DamageDisplayFactor) / expected, 0.05f);
    }

    [Theory, MemberData(nameof(Roles))]
    public void Tapping_the_fire_button_does_not_hit_more_often_than_holding_it(uint role)
    {
        StartBattle(role);
        PlaceTarget(new Vector2d(WeaponRange / 2, 0));
        var hitsWhileHolding = CountHitsWithInput(() => true);
        // The button is down only while no attack runs, so it is released as soon as one starts
        // and pressed again when it ends.
        Assert.InRange(CountHitsWithInput(() => !_fighter.WeaponCtrl!.CurrentWeapon!.IsAttacking), 1, hitsWhileHolding);
    }

    private long WeaponRange => _fighter.WeaponCtrl!.CurrentWeapon!.CastDistance;

    private void StartBattle(uint role)
    {
        // Role 12 only serves as the target. The offsets put the two fighters 2 cells apart.
        _battle = WholeBattle.WithRoles([role, 12]);
        var fighters = _battle.LineUp(0, 20);
        (_fighter, _target) = (fighters[0], fighters[1]);
        foreach (var fighter in fighters)
            fighter.Abnormity.Add(EntityAbnormityType.ForbidMove);

        // The maximum is raised before the health is filled up to it, so that the target survives
        // long series of hits.
        _target.Attr.ChangeAttr(AttrType.MaxHp, AttrParam.Mul1, 1000 * One, null, false);
        _target.Unit!.HpAttr.SetBaseValue(_target.Unit.HpAttr.MaxValue, null);
        _target.Unit.SufferCallback += (Entity _, Entity? _, ref AttackInfo _) => _hits++;
        _battle.Players[0].IsUsingWeapon = true;
    }

    private void PlaceTarget(Vector2d offset) => _target.Transform2D.Pos = _fighter.Transform2D.Pos + offset;

    /// <summary>
    /// Aims like mouse input: with a direction, or for weapons that target a position, with a fraction of the range.
    /// </summary>
    private void Aim()
    {
        var offset = _target.Transform2D.Pos - _fighter.Transform2D.Pos;
        var isDirection = _fighter.WeaponCtrl!.CurrentWeapon!.CastType == WeaponCastType.Direction;
        // A target at 60% of the range along x gives (0.6, 0) for weapons that target a position,
        // but (1, 0) for those with a direction.
        _battle.Players[0].WeaponDir = isDirection ? offset.Normalized : offset.FixDiv(WeaponRange);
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
        // Waits three seconds with the button released, so that bullets fired earlier land before
        // the counter is reset.
        CountHits();
        _hits = 0;
        // 150 frames of 40 ms are the six seconds.
        for (var i = 0; i < 150; i++)
        {
            // A command is sent only when the wanted state differs from the current one, and the
            // input is asked anew before each frame.
            if (isPressed() != player.IsUsingWeapon)
                _battle.Context.FrameSynchr.SendCommand(new CommandAttack { PlayerID = player.ID, Active = !player.IsUsingWeapon });
            _battle.Run(1);
        }
        player.IsUsingWeapon = false;
        _battle.RunSeconds(1);
        return _hits;
    }
}
