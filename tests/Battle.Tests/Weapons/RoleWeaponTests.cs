namespace Skirmish.Battle.Tests;

/// <summary>The weapons of the roles as they are played: one hero holds the trigger, another one stands still.</summary>
public sealed class RoleWeaponTests : IDisposable
{
    private const long One = FixedMath.One;

    // His saucers hit on both ways.
    private const uint Juggler = 14;

    private WholeBattle _battle = null!;
    private Entity _hero = null!;
    private Entity _other = null!;
    private int _hits;

    public static TheoryData<uint> Roles => [.. from role in Tables.Roles.Datas select role.Id];

    public void Dispose() => _battle.Dispose();

    [Theory, MemberData(nameof(Roles))]
    public void A_hand_that_aims_at_somebody_hits_him_wherever_the_weapon_reaches(uint role)
    {
        Face(role);
        foreach (var percent in (int[])[30, 60, 95])
        {
            var attacks = 0;
            _hero.WeaponCtrl!.StartOneAttackCallback = _ => attacks++;
            Place(new Vector2d(Reach * percent / 100, 0));
            Aim();
            var hits = HitsInAWhile();
            Assert.True(hits > 0 && hits >= attacks - 1, $"at {percent}% of its reach {hits} of {attacks}");
        }
    }

    [Theory, MemberData(nameof(Roles))]
    public void A_finger_that_stays_on_the_button_finds_whoever_comes_back(uint role)
    {
        Face(role);
        foreach (var (away, isHit) in ((Vector2d, bool)[])[(new(Reach / 2, 0), true), (new(2 * Reach, 0), false), (new(0, Reach / 2), true)])
        {
            Place(away);
            HitsInAWhile();
            Assert.Equal(isHit, HitsInAWhile() > 0);
        }
    }

    [Theory, MemberData(nameof(Roles))]
    public void Half_a_minute_of_a_weapon_takes_what_his_page_says(uint role)
    {
        Face(role);
        Place(new Vector2d(Reach / 2, 0));
        Aim();
        _hero.WeaponCtrl!.PauseClipConsume();
        var taken = 0L;
        _other.Unit!.SufferCallback += (Entity _, Entity? _, ref AttackInfo info) => taken += info.AttackPoint;
        _battle.RunSeconds(30);

        var page = ResPlayerUnit.GetShowAttrs(role).ToDictionary(attr => attr.Type, attr => attr.Val);
        var said = 30 * page[AttrShowType.AtkSpeed] * page[AttrShowType.AtkPoint] * (role == Juggler ? 2 : 1);
        Assert.Equal(1, FixedMath.FixToFloat(taken * GameCommon.DamageDisplayFactor) / said, 0.05f);
    }

    [Theory, MemberData(nameof(Roles))]
    public void Whoever_taps_the_button_hits_no_more_often_than_whoever_holds_it(uint role)
    {
        Face(role);
        Place(new Vector2d(Reach / 2, 0));
        var held = HitsOfPresses(() => true);
        Assert.InRange(HitsOfPresses(() => !_hero.WeaponCtrl!.CurrentWeapon!.IsAttacking), 1, held);
    }

    private long Reach => _hero.WeaponCtrl!.CurrentWeapon!.CastDistance;

    private void Face(uint role)
    {
        _battle = WholeBattle.Of([role, 12]);
        var heroes = _battle.LineUp(0, 20);
        (_hero, _other) = (heroes[0], heroes[1]);
        foreach (var hero in heroes)
            hero.Abnormity.Add(EntityAbnormityType.ForbidMove);

        _other.Attr.ChangeAttr(AttrType.MaxHp, AttrParam.Mul1, 1000 * One, null, false);
        _other.Unit!.HpAttr.SetBaseValue(_other.Unit.HpAttr.MaxValue, null);
        _other.Unit.SufferCallback += (Entity _, Entity? _, ref AttackInfo _) => _hits++;
        _battle.Players[0].IsUsingWeapon = true;
    }

    private void Place(Vector2d away) => _other.Transform2D.Pos = _hero.Transform2D.Pos + away;

    /// <summary>As a mouse does: a direction, or for weapons that reach a point, its share of the reach.</summary>
    private void Aim()
    {
        var way = _other.Transform2D.Pos - _hero.Transform2D.Pos;
        var isDirection = _hero.WeaponCtrl!.CurrentWeapon!.CastType == WeaponCastType.Direction;
        _battle.Players[0].WeaponDir = isDirection ? way.Normalized : way.FixDiv(Reach);
    }

    private int HitsInAWhile()
    {
        _hits = 0;
        _battle.RunSeconds(3);
        return _hits;
    }

    /// <summary>Six seconds with the button as it comes from a player, and what is still in the air then.</summary>
    private int HitsOfPresses(Func<bool> presses)
    {
        var player = _battle.Players[0];
        player.IsUsingWeapon = false;
        HitsInAWhile();
        _hits = 0;
        for (var i = 0; i < 150; i++)
        {
            if (presses() != player.IsUsingWeapon)
                _battle.Context.FrameSynchr.SendCommand(new CommandAttack { PlayerID = player.ID, Active = !player.IsUsingWeapon });
            _battle.Run(1);
        }
        player.IsUsingWeapon = false;
        _battle.RunSeconds(1);
        return _hits;
    }
}
