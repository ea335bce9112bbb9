using System.Reflection;

namespace Skirmish.Battle.Tests;

public sealed class WeaponTests : BattleFixture
{
    private const uint Fighter = 900011;
    private const uint Dummy = 900012;
    private const uint Bullet = 900020;
    private const uint Rifle = 1;
    private const uint Hammer = 2;
    private const int FrameMs = 40;

    private readonly List<long> _attackTimes = [];

    public WeaponTests()
    {
        var body = new ResMetaPhysics2D { Mask = PhysicsLayer.Unit, Def = Circle(400_000), AddBody = true };
        ComResData[] unit = [Com<ComTransform2D>(new ResMetaTransform2D()), Com<ComPhysics2D>(body), Com<ComGameUnit>(new ResMetaGameUnit { UnitFlag = UnitTypeFlag.Device })];
        Define(Dummy, unit);
        Define(Fighter, [.. unit, Com<ComWeaponCtrl>(new ResMetaWeaponCtrl { WeaponList = [Rifle, Hammer] })]);
        Define(
            Bullet, Com<ComTransform2D>(new ResMetaTransform2D()),
            Com<ComPhysics2D>(new ResMetaPhysics2D { Mask = PhysicsLayer.Bullet, Def = Circle(100_000) }),
            Com<ComMovement>(new ResMetaMovement()), Com<ComDirBullet>(new ResDirBullet { MaxDistance = 5_000_000 }));
        DefineRifle(new());
        DefineHammer(new() { Tricks = [new() { AtkPoint = 10_000_000 }, new() { AtkPoint = 20_000_000 }] });
    }

    [Theory]
    [InlineData(1, 0, new[] { 0 })]
    [InlineData(3, 30, new[] { -15, 0, 15 })]
    [InlineData(4, 360, new[] { 180, -90, 0, 90 })]
    public void Bullets_leave_in_a_fan_around_the_aim(int count, int angle, int[] expected)
    {
        DefineRifle(new() { BulletCount = count, Angle = Degrees(angle) });
        var ctrl = Arm(Rifle);
        ctrl.WeaponDir = Vector2d.Right;

        ctrl.IsPressed = true;

        Assert.Equal(expected, Bullets().Select(Heading));
    }

    [Fact]
    public void Successive_shots_sweep_to_and_fro()
    {
        DefineRifle(new() { BiasAngle = Degrees(20), BiasStepAngle = Degrees(5), AttackSpeed = 25_000_000 });
        var ctrl = Arm(Rifle);
        ctrl.WeaponDir = Vector2d.Right;

        ctrl.IsPressed = true;
        Run(7);

        Assert.Equal([-5, 0, 5, 10, 5, 0, -5, -10], Bullets().Select(Heading));
    }

    [Fact]
    public void The_pace_does_not_drift_with_the_frames()
    {
        DefineRifle(new() { AttackSpeed = 4_000_000 });
        var ctrl = Arm(Rifle);

        ctrl.IsPressed = true;
        Run(26);

        Assert.Equal([0, 280, 520, 760, 1000], _attackTimes);
    }

    [Fact]
    public void An_empty_magazine_ends_the_burst_until_it_is_full_again()
    {
        DefineRifle(new() { AttackSpeed = 25_000_000, ClipItemCount = 3, RecoverTimeMs = 400 });
        var ctrl = Arm(Rifle);

        ctrl.IsPressed = true;
        Run(6);

        Assert.Equal(3, _attackTimes.Count);
        Assert.True(ctrl.CurrentWeapon!.IsReloading);

        Run(10);

        Assert.InRange(_attackTimes.Count, 4, 6);
    }

    [Fact]
    public void A_unit_slowed_to_nothing_goes_on_at_its_old_pace_afterwards()
    {
        var ctrl = Arm(Rifle);
        ctrl.Entity.Attr.ChangeAttr(AttrType.AttackSpeedRatio, AttrParam.AddRatio1, -FixedMath.One, null, false);
        ctrl.IsPressed = true;
        Run(100);
        Assert.Empty(_attackTimes);

        ctrl.Entity.Attr.ChangeAttr(AttrType.AttackSpeedRatio, AttrParam.AddRatio1, -FixedMath.One, null, true);
        Run(26);

        Assert.Equal(2, _attackTimes.Count);
    }

    [Fact]
    public void Whoever_could_do_nothing_for_a_while_makes_up_for_none_of_it()
    {
        var ctrl = Arm(Rifle);
        foreach (var isHere in (bool[])[true, false, true])
        {
            ctrl.Entity.Enabled = isHere;
            ctrl.IsPressed = isHere;
            Run(26);
        }

        Assert.Equal(4, _attackTimes.Count);
    }

    [Fact]
    public void A_swing_hits_those_in_front_and_the_tricks_take_turns_across_bursts()
    {
        DefineHammer(new()
        {
            AtkDistance = 2_000_000,
            AttackSpeed = 5_000_000,
            Tricks = [new() { AtkPoint = 10_000_000 }, new() { AtkPoint = 20_000_000 }],
        });
        var ctrl = Arm(Hammer);
        var front = Create(Dummy, 11_000_000, 10_000_000, camp: 2);
        var behind = Create(Dummy, 9_000_000, 10_000_000, camp: 2);
        var friend = Create(Dummy, 10_500_000, 10_500_000);
        Run(1);
        ctrl.WeaponDir = Vector2d.Right;

        ctrl.IsPressed = true;
        Assert.Equal(10_000_000, Lost(front));

        Run(4);
        ctrl.IsPressed = false;
        Run(10);
        ctrl.WeaponDir = Vector2d.Right;
        ctrl.IsPressed = true;

        Assert.Equal(30_000_000, Lost(front));
        Assert.Equal(0, Lost(behind));
        Assert.Equal(0, Lost(friend));
    }

    [Theory]
    [InlineData(WeaponAimMode.Auto)]
    [InlineData(WeaponAimMode.AutoManual)]
    public void A_weapon_that_attacks_by_itself_does_so_until_its_target_is_dead(WeaponAimMode aim)
    {
        DefineHammer(new() { AimMode = aim, AtkDistance = 2_000_000, AttackSpeed = 5_000_000, Tricks = [new() { AtkPoint = 1_000_000 }] });
        var ctrl = Arm(Hammer);
        var enemy = Create(Dummy, 11_000_000, 10_000_000, camp: 2);
        Run(1);

        ctrl.SetAutoAttack(true, enemy.Unit, 0);
        Run(10);
        Assert.InRange(Lost(enemy), 2_000_000, 3_000_000);

        enemy.Unit!.GoDie(DeathReason.Logic, null);
        Run(10);
        Assert.False(ctrl.CurrentWeapon!.IsAttacking);
    }

    [Fact]
    public void A_finger_that_stays_on_the_button_goes_on_to_the_next_target()
    {
        DefineHammer(new() { AimMode = WeaponAimMode.AutoManual, AtkDistance = 2_000_000, AttackSpeed = 5_000_000, Tricks = [new() { AtkPoint = 1_000_000 }] });
        var ctrl = Arm(Hammer);
        var (near, next) = (Create(Dummy, 11_000_000, 10_000_000, camp: 2), Create(Dummy, 8_500_000, 10_000_000, camp: 2));
        Run(1);
        ctrl.IsPressed = true;
        Run(10);
        Assert.Equal((near, 0), (ctrl.CurrentWeapon!.CurrentTarget, Lost(next)));

        near.Unit!.GoDie(DeathReason.Logic, null);
        Run(10);
        Assert.Same(next, ctrl.CurrentWeapon.CurrentTarget);
    }

    [Fact]
    public void Whoever_has_to_fight_somebody_fights_nobody_else_whatever_his_hand_does()
    {
        DefineHammer(new() { AimMode = WeaponAimMode.AutoManual, AtkDistance = 2_000_000, AttackSpeed = 5_000_000, Tricks = [new() { AtkPoint = 1_000_000 }] });
        var ctrl = Arm(Hammer);
        var (aimedAt, forced) = (Create(Dummy, 11_000_000, 10_000_000, camp: 2), Create(Dummy, 9_000_000, 10_000_000, camp: 2));
        Run(1);
        ctrl.LockTarget = forced.Unit;
        Run(10);
        Assert.InRange(Lost(forced), 2_000_000, 3_000_000);

        ctrl.WeaponDir = Vector2d.Right;
        ctrl.IsPressed = true;
        Run(10);
        forced.Transform2D.Pos = Vector2d.Zero;
        Run(10);
        Assert.Equal((0, false), (Lost(aimedAt), ctrl.CurrentWeapon!.IsAttacking));

        ctrl.LockTarget = null;
        Run(10);
        Assert.InRange(Lost(aimedAt), 2_000_000, 3_000_000);
    }

    [Fact]
    public void The_highest_replacement_is_held_and_the_newest_of_equals()
    {
        var ctrl = Arm(Rifle);
        var (rifle, hammer) = (ctrl.WeaponList[0], ctrl.WeaponList[1]);
        var third = ctrl.AddWeapon(Hammer)!;

        ctrl.ReplaceWeapon(hammer, 5);
        ctrl.ReplaceWeapon(third, 5);
        ctrl.ReplaceWeapon(rifle, 1);
        Assert.Same(third, ctrl.CurrentWeapon);

        ctrl.RevertWeapon(third, 5);
        Assert.Same(hammer, ctrl.CurrentWeapon);

        ctrl.RevertWeapon(hammer, 5);
        ctrl.RevertWeapon(rifle, 1);
        Assert.Same(rifle, ctrl.CurrentWeapon);
        Assert.False(hammer.IsEquipped);
    }

    [Fact]
    public void A_weapon_that_stands_in_for_another_can_be_exchanged()
    {
        var ctrl = Arm(Rifle);
        ctrl.ReplaceWeapon(ctrl.WeaponList[1], 5);
        ctrl.ReplaceWeaponAtIndex(1, Rifle);
        Assert.Same(ctrl.WeaponList[1], ctrl.CurrentWeapon);
        Assert.True(ctrl.CurrentWeapon!.IsEquipped);
    }

    [Fact]
    public void A_weapon_can_be_exchanged_while_it_is_lent()
    {
        var ctrl = Arm(Rifle);
        var lent = ctrl.ReplaceTemporarily(Hammer, create: false, priority: 5)!;
        ctrl.ReplaceWeaponAtIndex(1, Rifle);
        Run(2);
        ctrl.EndReplacement(lent, created: false, priority: 5);
        Assert.Same(ctrl.WeaponList[0], ctrl.CurrentWeapon);
    }

    [Fact]
    public void A_weapon_that_goes_is_held_no_longer_whoever_lent_it()
    {
        var ctrl = Arm(Rifle);
        var lent = ctrl.ReplaceTemporarily(Hammer, create: true, priority: 5)!;
        ctrl.ReplaceWeapon(lent, 9);
        ctrl.EndReplacement(lent, created: true, priority: 5);
        Assert.Same(ctrl.WeaponList[0], ctrl.CurrentWeapon);
    }

    [Fact]
    public void A_jet_whose_hit_takes_it_out_of_hand_hits_once()
    {
        Save(Hammer, new BuffRes { ResId = Hammer, Acts = [new() { Res = [Action<BaChangeWeapon>(new BaChangeWeaponMeta { WeaponId = Hammer })] }] });
        DefineWeapon(Rifle, typeof(WeaponEmit), new WeaponEmitMeta
        {
            AtkDistance = 5_000_000, AtkPoint = 3_000_000, AttackSpeed = 5_000_000,
            Funcs = [Fn<FnAddBuff>(new FnAddBuffMeta { BuffResId = Hammer, TargetType = EntitySelection.Executer })],
        });
        var target = Create(Dummy, 12_000_000, 10_000_000, camp: 2);
        var ctrl = Arm(Rifle);
        ctrl.WeaponDir = Vector2d.Right;
        ctrl.IsPressed = true;
        Run(6);
        Assert.Equal((Hammer, 3_000_000), (ctrl.CurrentWeapon!.ResId, Lost(target)));
    }

    [Fact]
    public void A_weapon_that_is_lent_by_the_last_hit_of_another_is_held()
    {
        var lend = Action<BaChangeWeapon>(new BaChangeWeaponMeta { WeaponId = Hammer, Create = true, Priority = 5 });
        Save(Hammer, new BuffRes { ResId = Hammer, Acts = [new() { Res = [lend] }] });
        DefineWeapon(Rifle, typeof(WeaponEmit), new WeaponEmitMeta
        {
            AtkDistance = 5_000_000, AttackSpeed = 5_000_000,
            Funcs = [Fn<FnAddBuff>(new FnAddBuffMeta { BuffResId = Hammer, TargetType = EntitySelection.Executer })],
        });
        Create(Dummy, 12_000_000, 10_000_000, camp: 2);
        var ctrl = Arm(Rifle);
        ctrl.WeaponDir = Vector2d.Right;
        ctrl.IsPressed = true;
        Run(2);
        ctrl.ReplaceWeapon(ctrl.WeaponList[1], 1);
        Assert.Same(ctrl.WeaponList[2], ctrl.CurrentWeapon);
        Assert.Equal([false, false, true], ctrl.WeaponList.Select(weapon => weapon.IsEquipped));
    }

    [Fact]
    public void Sequences_lend_weapons_and_the_highest_priority_is_held()
    {
        var ctrl = Arm(Rifle);
        var hammer = Clip<FcChangeWeapon>(new FcChangeWeaponMeta { WeaponId = Hammer });
        var newRifle = Clip<FcChangeWeapon>(new FcChangeWeaponMeta { WeaponId = Rifle, Create = true, Priority = 2 });
        (hammer.DurationMs, newRifle.DurationMs, newRifle.Priority) = (6 * FrameMs, 2 * FrameMs, 1);
        Save(Fighter, new FunctionSeqRes { ResId = Fighter, Clips = [hammer, newRifle] });
        var param = FsParam.Alloc();
        param.SetEntity(0, ctrl.Entity);
        Context.FuncSeqMgr.ExecFunctionSeq(Fighter, param, 0);

        Assert.Same(ctrl.WeaponList[2], ctrl.CurrentWeapon);
        Run(3);
        Assert.Equal((Hammer, 2), (ctrl.CurrentWeapon!.ResId, ctrl.WeaponList.Count));
        Run(4);
        Assert.Same(ctrl.WeaponList[0], ctrl.CurrentWeapon);
    }

    /// <summary>Twice a second, on whole frames: every thirteenth one.</summary>
    [Fact]
    public void A_beam_works_on_the_nearest_at_a_steady_rate()
    {
        DefineWeapon(Rifle, typeof(WeaponLink), new WeaponLinkMeta { AtkDistance = 5_000_000, AttackSpeed = 2_000_000, AtkPoint = 3_000_000 });
        var (near, far) = (Create(Dummy, 12_000_000, 10_000_000, camp: 2), Create(Dummy, 10_000_000, 13_000_000, camp: 2));
        near.Unit!.SufferCallback += (Entity _, Entity? _, ref AttackInfo info) => Assert.Equal(AttackFlag.NormalAttack, info.AtkFlag);
        var ctrl = Arm(Rifle);
        Run(40);
        Assert.Equal((near, 9_000_000, 0), (ctrl.CurrentWeapon!.CurrentTarget, Lost(near), Lost(far)));

        near.Unit.GoDie(DeathReason.Hp, null);
        Run(2);
        Assert.Same(far, ctrl.CurrentWeapon.CurrentTarget);
    }

    [Fact]
    public void No_beam_goes_through_a_wall_not_even_to_somebody_who_has_to_be_fought()
    {
        DefineWeapon(Rifle, typeof(WeaponLink), new WeaponLinkMeta { AtkDistance = 5_000_000, AtkPoint = 3_000_000 });
        var behind = Create(Dummy, 12_000_000, 10_000_000, camp: 2);
        var wall = Create(Dummy, 11_000_000, 10_000_000, camp: 2);
        wall.Physics2D!.MainCollider.Mask = (uint)PhysicsLayer.BulletBlock;
        var ctrl = Arm(Rifle);
        ctrl.LockTarget = behind.Unit;
        Run(40);
        Assert.Equal(0, Lost(behind));

        wall.DestroySelf();
        Run(40);
        Assert.NotEqual(0, Lost(behind));
    }

    [Fact]
    public void A_beam_falls_silent_with_its_target_and_goes_with_its_owner()
    {
        var view = DispatchProxy.Create<IBattleView, BeamView>();
        var beams = (BeamView)(object)view;
        BattleHost.View = view;
        try
        {
            DefineWeapon(Rifle, typeof(WeaponLink), new WeaponLinkMeta { AtkDistance = 5_000_000, AttackSpeed = 1_000_000, AtkAudio = "hum", LinkEffect = "beam" });
            var target = Create(Dummy, 12_000_000, 10_000_000, camp: 2);
            var ctrl = Arm(Rifle);
            Run(2);
            Assert.Equal((1, 1), (beams.Sounding, beams.Shown));

            target.DestroySelf();
            Run(2);
            Assert.Equal((0, 1), (beams.Sounding, beams.Shown));

            ctrl.Entity.DestroySelf();
            Run(2);
            Assert.Equal((0, 0), (beams.Sounding, beams.Shown));
        }
        finally
        {
            BattleHost.View = NoView.Instance;
        }
    }

    /// <summary>Counts the beams that it shows and sounds.</summary>
    public class BeamView : DispatchProxy, IVisual
    {
        public int Sounding { get; private set; }
        public int Shown { get; private set; }

        public void Changed() { }
        public void Release() => Shown--;

        protected override object? Invoke(MethodInfo? method, object?[]? args)
        {
            switch (method!.Name)
            {
                case nameof(IBattleView.CreateEntityView):
                    return NoView.Instance;
                case nameof(IBattleView.Attach):
                    Shown++;
                    return this;
                case nameof(IBattleView.Sound):
                    return (uint)++Sounding;
                case nameof(IBattleView.StopSound):
                    Sounding--;
                    break;
            }
            return null;
        }
    }

    private static long Degrees(int degrees) => degrees * FixedMath.Pi / 180;

    private static int Heading(Entity entity)
    {
        var degrees = (int)Math.Round(entity.Transform2D.Angle * 180.0 / FixedMath.Pi);
        return degrees > 180 ? degrees - 360 : degrees;
    }

    private static ShapeDefine Circle(long radius) =>
        new() { Type = ShapeType.Circle, Meta = new ShapeCircleDefine { Radius = radius } };

    private static void DefineRifle(WeaponBulletMeta meta) => DefineWeapon(Rifle, typeof(WeaponBullet), meta);
    private static void DefineHammer(WeaponMeleeMeta meta) => DefineWeapon(Hammer, typeof(WeaponMelee), meta);

    private static void DefineWeapon(uint id, Type kind, WeaponMeta meta)
    {
        meta.CtrlMode = WeaponCtrlMode.Hold;
        if (meta is WeaponBulletMeta rifle)
            rifle.BulletResId = Bullet;

        var res = new EquipmentRes { ResId = id };
        res.SetType(kind);
        res.Meta = meta;
        Save(id, res);
    }

    private static long Lost(Entity entity) => entity.Attr.GetAttrValue(AttrType.MaxHp) - entity.Attr.GetAttrValue(AttrType.Hp);

    private ComWeaponCtrl Arm(uint weapon)
    {
        var ctrl = Create(Fighter, 10_000_000, 10_000_000).WeaponCtrl!;
        ctrl.ReplaceWeapon(ctrl.GetWeaponByResId(weapon)!, 0);
        ctrl.StartOneAttackCallback += _ => _attackTimes.Add(Context.FrameSynchr.CurrentFrame * FrameMs);
        return ctrl;
    }

    private IEnumerable<Entity> Bullets()
    {
        for (var i = 0; i < Context.EntityMgr.EntityList.Count; i++)
        {
            if (Context.EntityMgr.EntityList[i].ResID == Bullet)
                yield return Context.EntityMgr.EntityList[i];
        }
    }
}
