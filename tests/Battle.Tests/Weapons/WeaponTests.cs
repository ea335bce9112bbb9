/*
 * Tests weapons on small entities defined here instead of the game's roles. The constructor saves
 * a dummy, a bullet and a fighter that carries a rifle and a hammer; a test that needs other
 * values saves the weapon again under the same id before CreateFighter. The tests then press the
 * button, set targets or replace weapons on the returned controller and advance frames of 40 ms.
 * Results are read from the recorded attack times, the bullets in the entity list and the health
 * that the dummies have lost. Lengths, speeds and damage are fixed-point numbers in which
 * 1_000_000 is one.
 */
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

    /// <summary>
    /// Times in milliseconds, as frame number times 40, recorded by the callback that CreateFighter
    /// adds.
    /// </summary>
    private readonly List<long> _attackTimes = [];

    public WeaponTests()
    {
        var body = new ResMetaPhysics2D { Mask = PhysicsLayer.Unit, Def = Circle(400_000), AddBody = true };
        ComResData[] unit =
        [
            Com<ComTransform2D>(new ResMetaTransform2D()),
            Com<ComPhysics2D>(body),
            Com<ComGameUnit>(new ResMetaGameUnit { UnitFlag = UnitTypeFlag.Device }),
        ];
        Define(Dummy, unit);
        // The order matters: tests rely on the rifle being at index 0 of the weapon list and the
        // hammer at index 1, so an added weapon gets index 2.
        Define(Fighter, [.. unit, Com<ComWeaponCtrl>(new ResMetaWeaponCtrl { WeaponList = [Rifle, Hammer] })]);
        Define(
            Bullet, Com<ComTransform2D>(new ResMetaTransform2D()),
            Com<ComPhysics2D>(new ResMetaPhysics2D { Mask = PhysicsLayer.Bullet, Def = Circle(100_000) }),
            Com<ComMovement>(new ResMetaMovement()), Com<ComDirBullet>(new ResDirBullet { MaxDistance = 5_000_000 }));
        DefineRifle(new());
        DefineHammer(new() { Tricks = [new() { AtkPoint = 10_000_000 }, new() { AtkPoint = 20_000_000 }] });
    }

    /// <summary>
    /// An open fan puts bullets on both edges: 3 bullets over 30 degrees are 30 / 2 = 15 apart. A
    /// full circle divides by the count instead, 360 / 4 = 90, because its two edges are the same
    /// direction and would get two bullets.
    /// </summary>
    [Theory]
    [InlineData(1, 0, new[] { 0 })]
    [InlineData(3, 30, new[] { -15, 0, 15 })]
    [InlineData(4, 360, new[] { 180, -90, 0, 90 })]
    public void Bullets_are_spread_around_the_aim(int count, int angle, int[] expected)
    {
        DefineRifle(new() { BulletCount = count, Angle = Degrees(angle) });
        var ctrl = CreateFighter(Rifle);
        ctrl.WeaponDir = Vector2d.Right;

        // Pressing fires the first shot at once, so the bullets exist without running a frame.
        ctrl.IsPressed = true;

        Assert.Equal(expected, GetBullets().Select(GetAngle));
    }

    [Fact]
    public void Successive_shots_sweep_back_and_forth()
    {
        // 25 attacks per second are one per frame, so the press and seven frames give eight
        // bullets. The bias of 20 degrees is a total width: the angle moves by 5 between -10 and
        // 10 and turns around at the limits.
        DefineRifle(new() { BiasAngle = Degrees(20), BiasStepAngle = Degrees(5), AttackSpeed = 25_000_000 });
        var ctrl = CreateFighter(Rifle);
        ctrl.WeaponDir = Vector2d.Right;

        ctrl.IsPressed = true;
        Run(7);

        Assert.Equal([-5, 0, 5, 10, 5, 0, -5, -10], GetBullets().Select(GetAngle));
    }

    [Fact]
    public void The_attack_speed_does_not_accumulate_rounding_errors_of_the_frames()
    {
        DefineRifle(new() { AttackSpeed = 4_000_000 });
        var ctrl = CreateFighter(Rifle);

        ctrl.IsPressed = true;
        Run(26);

        // Four attacks per second are due every 250 ms and happen in the first frame at or after
        // that time: 250 becomes 280, 500 becomes 520, 750 becomes 760 and 1000 stays. Rounding
        // each interval up separately would drift to 280, 560, 840 and 1120.
        Assert.Equal([0, 280, 520, 760, 1000], _attackTimes);
    }

    [Fact]
    public void A_weapon_with_an_empty_magazine_only_attacks_again_after_reloading()
    {
        // With one attack per frame the three rounds are gone after two frames, and reloading
        // takes 400 / 40 = 10 frames. Six frames therefore end within the reload, and ten more end
        // after it but before a second magazine is empty.
        DefineRifle(new() { AttackSpeed = 25_000_000, ClipItemCount = 3, RecoverTimeMs = 400 });
        var ctrl = CreateFighter(Rifle);

        ctrl.IsPressed = true;
        Run(6);

        Assert.Equal(3, _attackTimes.Count);
        Assert.True(ctrl.CurrentWeapon!.IsReloading);

        Run(10);

        Assert.InRange(_attackTimes.Count, 4, 6);
    }

    [Fact]
    public void After_an_attack_speed_of_zero_the_weapon_continues_at_its_normal_speed()
    {
        var ctrl = CreateFighter(Rifle);
        ctrl.Entity.Attr.ChangeAttr(AttrType.AttackSpeedRatio, AttrParam.AddRatio1, -FixedMath.One, null, false);
        ctrl.IsPressed = true;
        Run(100);
        Assert.Empty(_attackTimes);

        // The same change with true as the last argument takes the reduction back.
        ctrl.Entity.Attr.ChangeAttr(AttrType.AttackSpeedRatio, AttrParam.AddRatio1, -FixedMath.One, null, true);
        Run(26);

        // Two attacks within 1040 ms are the normal rate; the four seconds at speed zero must not
        // be made up for with a burst.
        Assert.Equal(2, _attackTimes.Count);
    }

    [Fact]
    public void A_disabled_unit_does_not_make_up_for_missed_attacks()
    {
        var ctrl = CreateFighter(Rifle);
        foreach (var isEnabled in (bool[])[true, false, true])
        {
            ctrl.Entity.Enabled = isEnabled;
            ctrl.IsPressed = isEnabled;
            Run(26);
        }

        // Each enabled phase of 26 frames gives two attacks and the disabled one none. Attacks
        // saved up during the pause would raise the sum.
        Assert.Equal(4, _attackTimes.Count);
    }

    [Fact]
    public void Melee_attacks_hit_enemies_in_front_and_alternate_their_tricks()
    {
        DefineHammer(new()
        {
            AtkDistance = 2_000_000,
            AttackSpeed = 5_000_000,
            Tricks = [new() { AtkPoint = 10_000_000 }, new() { AtkPoint = 20_000_000 }],
        });
        var ctrl = CreateFighter(Hammer);
        var front = Create(Dummy, 11_000_000, 10_000_000, camp: 2);
        var behind = Create(Dummy, 9_000_000, 10_000_000, camp: 2);
        // This unit is within reach but in the fighter's own camp, as Create gets no camp here.
        // The dummy behind is also within reach, so only the direction can spare it.
        var teamMate = Create(Dummy, 10_500_000, 10_500_000);
        Run(1);
        ctrl.WeaponDir = Vector2d.Right;

        ctrl.IsPressed = true;
        Assert.Equal(10_000_000, GetLostHp(front));

        // Five attacks per second are 200 ms apart, so after 4 frames, or 160 ms, the second
        // attack is not yet due. The release and ten more frames let the interval pass, and the
        // next press strikes at once with the second trick: 10 + 20 = 30 million.
        Run(4);
        ctrl.IsPressed = false;
        Run(10);
        ctrl.WeaponDir = Vector2d.Right;
        ctrl.IsPressed = true;

        Assert.Equal(30_000_000, GetLostHp(front));
        Assert.Equal(0, GetLostHp(behind));
        Assert.Equal(0, GetLostHp(teamMate));
    }

    [Theory]
    [InlineData(WeaponAimMode.Auto)]
    [InlineData(WeaponAimMode.AutoManual)]
    public void An_automatic_weapon_attacks_until_its_target_is_dead(WeaponAimMode aim)
    {
        DefineHammer(new() { AimMode = aim, AtkDistance = 2_000_000, AttackSpeed = 5_000_000, Tricks = [new() { AtkPoint = 1_000_000 }] });
        var ctrl = CreateFighter(Hammer);
        var enemy = Create(Dummy, 11_000_000, 10_000_000, camp: 2);
        Run(1);

        ctrl.SetAutoAttack(true, enemy.Unit, 0);
        Run(10);
        // Ten frames are 400 ms with an attack every 200 ms, which makes two or three hits of
        // 1_000_000 depending on when the first one falls.
        Assert.InRange(GetLostHp(enemy), 2_000_000, 3_000_000);

        enemy.Unit!.GoDie(DeathReason.Logic, null);
        Run(10);
        Assert.False(ctrl.CurrentWeapon!.IsAttacking);
    }

    [Fact]
    public void Holding_the_fire_button_continues_with_the_next_target()
    {
        DefineHammer(new()
        {
            AimMode = WeaponAimMode.AutoManual, AtkDistance = 2_000_000, AttackSpeed = 5_000_000, Tricks = [new() { AtkPoint = 1_000_000 }],
        });
        var ctrl = CreateFighter(Hammer);
        // Both enemies are in reach, at distances 1 and 1.5 on opposite sides. No direction is
        // set, so the weapon chooses the nearer one itself.
        var (near, next) = (Create(Dummy, 11_000_000, 10_000_000, camp: 2), Create(Dummy, 8_500_000, 10_000_000, camp: 2));
        Run(1);
        ctrl.IsPressed = true;
        Run(10);
        Assert.Equal((near, 0), (ctrl.CurrentWeapon!.CurrentTarget, GetLostHp(next)));

        // The button stays pressed from here on, so the change of target needs no new input.
        near.Unit!.GoDie(DeathReason.Logic, null);
        Run(10);
        Assert.Same(next, ctrl.CurrentWeapon.CurrentTarget);
    }

    [Fact]
    public void A_forced_target_overrides_the_aim_of_the_player()
    {
        DefineHammer(new()
        {
            AimMode = WeaponAimMode.AutoManual, AtkDistance = 2_000_000, AttackSpeed = 5_000_000, Tricks = [new() { AtkPoint = 1_000_000 }],
        });
        var ctrl = CreateFighter(Hammer);
        var (aimedAt, forced) = (Create(Dummy, 11_000_000, 10_000_000, camp: 2), Create(Dummy, 9_000_000, 10_000_000, camp: 2));
        Run(1);
        // The forced target is attacked although the button is not pressed.
        ctrl.LockTarget = forced.Unit;
        Run(10);
        Assert.InRange(GetLostHp(forced), 2_000_000, 3_000_000);

        ctrl.WeaponDir = Vector2d.Right;
        ctrl.IsPressed = true;
        Run(10);
        // Moves the forced target far out of reach. The weapon then stays idle instead of turning
        // to the enemy that the player aims at.
        forced.Transform2D.Pos = Vector2d.Zero;
        Run(10);
        Assert.Equal((0, false), (GetLostHp(aimedAt), ctrl.CurrentWeapon!.IsAttacking));

        // The button is still held, so the player's aim takes effect as soon as the lock is gone.
        ctrl.LockTarget = null;
        Run(10);
        Assert.InRange(GetLostHp(aimedAt), 2_000_000, 3_000_000);
    }

    [Fact]
    public void The_replacement_with_the_highest_priority_is_used_and_the_newest_of_equal_ones()
    {
        var ctrl = CreateFighter(Rifle);
        var (rifle, hammer) = (ctrl.WeaponList[0], ctrl.WeaponList[1]);
        var third = ctrl.AddWeapon(Hammer)!;

        // CreateFighter has already put the rifle in use at priority 0, so the entries are now
        // rifle 0, hammer 5, third 5 and rifle 1. The third weapon wins over the hammer as the
        // newer of the two with priority 5.
        ctrl.ReplaceWeapon(hammer, 5);
        ctrl.ReplaceWeapon(third, 5);
        ctrl.ReplaceWeapon(rifle, 1);
        Assert.Same(third, ctrl.CurrentWeapon);

        ctrl.RevertWeapon(third, 5);
        Assert.Same(hammer, ctrl.CurrentWeapon);

        ctrl.RevertWeapon(hammer, 5);
        // Only the entry with priority 1 goes. The one with priority 0 remains, which keeps the
        // rifle in use.
        ctrl.RevertWeapon(rifle, 1);
        Assert.Same(rifle, ctrl.CurrentWeapon);
        Assert.False(hammer.IsEquipped);
    }

    [Fact]
    public void A_replacement_that_is_in_use_can_be_exchanged()
    {
        var ctrl = CreateFighter(Rifle);
        ctrl.ReplaceWeapon(ctrl.WeaponList[1], 5);
        // Puts a new rifle into the slot of the hammer that is in use. The replacement has to
        // follow the slot to the new weapon, which must also be equipped.
        ctrl.ReplaceWeaponAtIndex(1, Rifle);
        Assert.Same(ctrl.WeaponList[1], ctrl.CurrentWeapon);
        Assert.True(ctrl.CurrentWeapon!.IsEquipped);
    }

    [Fact]
    public void A_temporary_weapon_can_be_exchanged()
    {
        var ctrl = CreateFighter(Rifle);
        var temporary = ctrl.ReplaceTemporarily(Hammer, create: false, priority: 5)!;
        ctrl.ReplaceWeaponAtIndex(1, Rifle);
        Run(2);
        // By now the slot holds another weapon than the one passed here, yet the replacement must
        // still end and leave the first rifle in use.
        ctrl.EndReplacement(temporary, created: false, priority: 5);
        Assert.Same(ctrl.WeaponList[0], ctrl.CurrentWeapon);
    }

    [Fact]
    public void A_removed_weapon_is_no_longer_used_even_if_another_replacement_needs_it()
    {
        var ctrl = CreateFighter(Rifle);
        var temporary = ctrl.ReplaceTemporarily(Hammer, create: true, priority: 5)!;
        // This second entry is never reverted. It has to disappear together with the weapon that
        // EndReplacement removes, or a weapon outside the list would stay in use.
        ctrl.ReplaceWeapon(temporary, 9);
        ctrl.EndReplacement(temporary, created: true, priority: 5);
        Assert.Same(ctrl.WeaponList[0], ctrl.CurrentWeapon);
    }

    [Fact]
    public void A_beam_whose_hit_changes_the_weapon_hits_once()
    {
        // Buffs and weapons have separate ids, so the hammer's number can be used again for the
        // buff that switches to it.
        Save(Hammer, new BuffRes
        {
            ResId = Hammer, Acts = [new() { Res = [Action<BaChangeWeapon>(new BaChangeWeaponMeta { WeaponId = Hammer })] }],
        });
        DefineWeapon(Rifle, typeof(WeaponEmit), new WeaponEmitMeta
        {
            AtkDistance = 5_000_000, AtkPoint = 3_000_000, AttackSpeed = 5_000_000,
            Funcs = [Fn<FnAddBuff>(new FnAddBuffMeta { BuffResId = Hammer, TargetType = EntitySelection.Executer })],
        });
        var target = Create(Dummy, 12_000_000, 10_000_000, camp: 2);
        var ctrl = CreateFighter(Rifle);
        ctrl.WeaponDir = Vector2d.Right;
        ctrl.IsPressed = true;
        // Six frames are 240 ms, and a second hit of the beam would be due after 200 ms. Exactly
        // one hit of damage shows that the beam stopped when its own hit exchanged the weapon.
        Run(6);
        Assert.Equal((Hammer, 3_000_000), (ctrl.CurrentWeapon!.ResId, GetLostHp(target)));
    }

    [Fact]
    public void A_weapon_that_is_added_by_a_hit_of_another_one_is_used()
    {
        var changeWeapon = Action<BaChangeWeapon>(new BaChangeWeaponMeta { WeaponId = Hammer, Create = true, Priority = 5 });
        Save(Hammer, new BuffRes { ResId = Hammer, Acts = [new() { Res = [changeWeapon] }] });
        DefineWeapon(Rifle, typeof(WeaponEmit), new WeaponEmitMeta
        {
            AtkDistance = 5_000_000, AttackSpeed = 5_000_000,
            Funcs = [Fn<FnAddBuff>(new FnAddBuffMeta { BuffResId = Hammer, TargetType = EntitySelection.Executer })],
        });
        Create(Dummy, 12_000_000, 10_000_000, camp: 2);
        var ctrl = CreateFighter(Rifle);
        ctrl.WeaponDir = Vector2d.Right;
        ctrl.IsPressed = true;
        Run(2);
        // The added hammer has priority 5, so a request with priority 1 for the listed hammer must
        // not displace it. Both have the same resource id, which is why the test compares the
        // objects and the equipped flags.
        ctrl.ReplaceWeapon(ctrl.WeaponList[1], 1);
        Assert.Same(ctrl.WeaponList[2], ctrl.CurrentWeapon);
        Assert.Equal([false, false, true], ctrl.WeaponList.Select(weapon => weapon.IsEquipped));
    }

    [Fact]
    public void FcChangeWeapon_changes_the_weapon_while_it_runs_and_the_highest_priority_is_used()
    {
        var ctrl = CreateFighter(Rifle);
        var hammer = Clip<FcChangeWeapon>(new FcChangeWeaponMeta { WeaponId = Hammer });
        // This clip creates its own rifle and outranks the hammer while both run.
        var newRifle = Clip<FcChangeWeapon>(new FcChangeWeaponMeta { WeaponId = Rifle, Create = true, Priority = 2 });
        (hammer.DurationMs, newRifle.DurationMs, newRifle.Priority) = (6 * FrameMs, 2 * FrameMs, 1);
        Save(Fighter, new FunctionSeqRes { ResId = Fighter, Clips = [hammer, newRifle] });
        var param = FsParam.Alloc();
        // The entity in slot 0 is the one whose weapon the sequence changes.
        param.SetEntity(0, ctrl.Entity);
        Context.FuncSeqMgr.ExecFunctionSeq(Fighter, param, 0);

        Assert.Same(ctrl.WeaponList[2], ctrl.CurrentWeapon);
        // Three frames are 120 ms: the clip of 80 ms is over and its created rifle is removed from
        // the list, while the hammer's 240 ms still run. Four frames later, at 280 ms, that has
        // ended too.
        Run(3);
        Assert.Equal((Hammer, 2), (ctrl.CurrentWeapon!.ResId, ctrl.WeaponList.Count));
        Run(4);
        Assert.Same(ctrl.WeaponList[0], ctrl.CurrentWeapon);
    }

    /// <summary>Two attacks per second are rounded up to whole frames: one attack every 13 frames.</summary>
    [Fact]
    public void WeaponLink_damages_the_nearest_enemy_at_a_constant_rate()
    {
        DefineWeapon(Rifle, typeof(WeaponLink), new WeaponLinkMeta
        {
            AtkDistance = 5_000_000, AttackSpeed = 2_000_000, AtkPoint = 3_000_000,
        });
        // The enemies are at distances 2 and 3, both within the range of 5.
        var (near, far) = (Create(Dummy, 12_000_000, 10_000_000, camp: 2), Create(Dummy, 10_000_000, 13_000_000, camp: 2));
        near.Unit!.SufferCallback += (Entity _, Entity? _, ref AttackInfo info) => Assert.Equal(AttackFlag.NormalAttack, info.AtkFlag);
        var ctrl = CreateFighter(Rifle);
        Run(40);
        // At one attack every 13 frames, 40 frames hold three attacks, the last at about frame 39,
        // so 3 * 3_000_000 is lost. The link needs no press of the button.
        Assert.Equal((near, 9_000_000, 0), (ctrl.CurrentWeapon!.CurrentTarget, GetLostHp(near), GetLostHp(far)));
        Assert.Equal(3, _attackTimes.Count);

        near.Unit.GoDie(DeathReason.Hp, null);
        Run(2);
        Assert.Same(far, ctrl.CurrentWeapon.CurrentTarget);
    }

    [Fact]
    public void WeaponLink_does_not_hit_through_walls_even_with_a_forced_target()
    {
        DefineWeapon(Rifle, typeof(WeaponLink), new WeaponLinkMeta { AtkDistance = 5_000_000, AtkPoint = 3_000_000 });
        var behind = Create(Dummy, 12_000_000, 10_000_000, camp: 2);
        var wall = Create(Dummy, 11_000_000, 10_000_000, camp: 2);
        // The dummy's collider moves to the layer that blocks bullets, so it stands as a wall
        // between the fighter and the target.
        wall.Physics2D!.MainCollider.Mask = (uint)PhysicsLayer.BulletBlock;
        var ctrl = CreateFighter(Rifle);
        ctrl.LockTarget = behind.Unit;
        Run(40);
        Assert.Equal(0, GetLostHp(behind));

        // The same target is hit once the wall is gone, which proves that the wall and not the
        // range had protected it.
        wall.DestroySelf();
        Run(40);
        Assert.NotEqual(0, GetLostHp(behind));
    }

    [Fact]
    public void The_sound_of_a_beam_stops_with_its_target_and_its_visual_is_released_with_its_owner()
    {
        var view = DispatchProxy.Create<IBattleView, BeamView>();
        // The created proxy derives from BeamView, so one object is both the view that the battle
        // calls and the counters read here.
        var beams = (BeamView)(object)view;
        BattleHost.View = view;
        try
        {
            DefineWeapon(Rifle, typeof(WeaponLink), new WeaponLinkMeta
            {
                AtkDistance = 5_000_000, AttackSpeed = 1_000_000, AtkAudio = "hum", LinkEffect = "beam",
            });
            var target = Create(Dummy, 12_000_000, 10_000_000, camp: 2);
            var ctrl = CreateFighter(Rifle);
            Run(2);
            Assert.Equal((1, 1), (beams.PlayingSounds, beams.VisibleBeams));

            target.DestroySelf();
            Run(2);
            // Without a target the sound ends, but the visual stays attached for the next one
            // until its owner is destroyed.
            Assert.Equal((0, 1), (beams.PlayingSounds, beams.VisibleBeams));

            ctrl.Entity.DestroySelf();
            Run(2);
            Assert.Equal((0, 0), (beams.PlayingSounds, beams.VisibleBeams));
        }
        finally
        {
            BattleHost.View = NoView.Instance;
        }
    }

    /// <summary>Counts the visible beams and the playing sounds.</summary>
    public class BeamView : DispatchProxy, IVisual
    {
        public int PlayingSounds { get; private set; }
        public int VisibleBeams { get; private set; }

        public void Changed() { }
        public void Release() => VisibleBeams--;

        /// <summary>
        /// Calls to the view arrive here by name. Attach hands out this object as the visual, so
        /// that its Release lowers the count again, and Sound returns a boxed uint because the
        /// proxy casts the result to the return type of the method. Entity views come from NoView
        /// and are not counted.
        /// </summary>
        protected override object? Invoke(MethodInfo? method, object?[]? args)
        {
            switch (method!.Name)
            {
                case nameof(IBattleView.CreateEntityView):
                    return NoView.Instance;
                case nameof(IBattleView.Attach):
                    VisibleBeams++;
                    return this;
                case nameof(IBattleView.Sound):
                    return (uint)++PlayingSounds;
                case nameof(IBattleView.StopSound):
                    PlayingSounds--;
                    break;
            }
            return null;
        }
    }

    /// <summary>
    /// Multiplies before dividing to keep precision: 90 degrees become Pi / 2 in fixed point. The
    /// division cuts off the remainder, so GetAngle rounds on the way back.
    /// </summary>
    private static long Degrees(int degrees) => degrees * FixedMath.Pi / 180;

    private static int GetAngle(Entity entity)
    {
        var degrees = (int)Math.Round(entity.Transform2D.Angle * 180.0 / FixedMath.Pi);
        // Maps the angles above 180 to negative ones, so 270 becomes -90 while 180 stays.
        return degrees > 180 ? degrees - 360 : degrees;
    }

    private static ShapeDefine Circle(long radius) =>
        new() { Type = ShapeType.Circle, Meta = new ShapeCircleDefine { Radius = radius } };

    private static void DefineRifle(WeaponBulletMeta meta) => DefineWeapon(Rifle, typeof(WeaponBullet), meta);
    private static void DefineHammer(WeaponMeleeMeta meta) => DefineWeapon(Hammer, typeof(WeaponMelee), meta);

    private static void DefineWeapon(uint id, Type type, WeaponMeta meta)
    {
        // In this mode a weapon keeps attacking while the button is down, which the tests with a
        // held button need.
        meta.CtrlMode = WeaponCtrlMode.Hold;
        // Bullet weapons share one bullet entity, by whose id GetBullets finds the shots.
        if (meta is WeaponBulletMeta rifle)
            rifle.BulletResId = Bullet;

        var res = new EquipmentRes { ResId = id };
        res.SetType(type);
        res.Meta = meta;
        Save(id, res);
    }

    private static long GetLostHp(Entity entity) => entity.Attr.GetAttrValue(AttrType.MaxHp) - entity.Attr.GetAttrValue(AttrType.Hp);

    private ComWeaponCtrl CreateFighter(uint weapon)
    {
        var ctrl = Create(Fighter, 10_000_000, 10_000_000).WeaponCtrl!;
        // Priority 0 leaves room for the replacements with higher priorities that tests add. The
        // weapon must be one of the fighter's list.
        ctrl.ReplaceWeapon(ctrl.GetWeaponByResId(weapon)!, 0);
        ctrl.StartOneAttackCallback += _ => _attackTimes.Add(Context.FrameSynchr.CurrentFrame * FrameMs);
        return ctrl;
    }

    /// <summary>
    /// Evaluated lazily, so the list is read when the result is enumerated and not when this is
    /// called. The order is that of the entity list, which the sweep test takes as the order of
    /// firing.
    /// </summary>
    private IEnumerable<Entity> GetBullets()
    {
        for (var i = 0; i < Context.EntityMgr.EntityList.Count; i++)
        {
            if (Context.EntityMgr.EntityList[i].ResID == Bullet)
                yield return Context.EntityMgr.EntityList[i];
        }
    }
}
