namespace Skirmish.Client.Tests.BattleScreen;

/// <summary>Touch controls, where they differ from keyboard and mouse.</summary>
public sealed class TouchControlTests : SceneTest
{
    private const int Left = 1, Right = 2, Third = 3;

    private static BattlePlayer Player => GameStuff.HostPlayer!;
    private static Entity Fighter => Player.RoleEntity!;
    private static UIPlayerSkillCtrlItem Skills => UIBattle.Instance.Skill;
    private static Joystick MoveStick => UIBattle.Instance.Move.MoveStick;

    public static TheoryData<uint> Roles => [.. from role in Tables.Roles.Datas select role.Id];

    [Theory, MemberData(nameof(Roles))]
    public void Skills_are_cast_in_the_direction_of_the_drag_or_cancelled(uint role)
    {
        Begin(role);
        foreach (var button in Skills.SkillButtons)
        {
            var skill = button.BindSkill!;
            foreach (var direction in (Vector2[])[new(0.4f, 0), new(0, 0.8f), new(-0.9f, -0.1f)])
            {
                ResetSkills();
                Drag(Right, button.SceneNode, button.Radius, direction);
                Pointers.Release(Canvas.PixelOf(Skills.CancelBtn.SceneNode), Right);
                Frames(10);
                // An activated lantern has already taken effect.
                Assert.True(skill is SkillEmit || skill.State == SkillState.Ready, skill.Res.Name);

                ResetSkills();
                var pixel = Drag(Right, button.SceneNode, button.Radius, direction);
                Pointers.Release(pixel, Right);
                Frames(3);
                if (skill.CastType == CastType.Pos)
                    AssertNear(direction, (skill.TargetPos - Fighter.Transform2D.Pos).FixDiv(skill.CastDistance));
                else if (skill.CastType == CastType.Direction)
                    AssertNear(Vector2.Normalize(direction), skill.TargetDir);
            }
        }
    }

    [Theory]
    [InlineData(0.4f, 0)]
    [InlineData(-0.3f, 0.6f)]
    [InlineData(0, -3)]
    public void Thrown_objects_land_at_the_distance_of_the_drag(float x, float y)
    {
        const uint Gardener = 19, FlowerPot = 1911;
        Begin(Gardener);
        var direction = new Vector2(x, y);
        var stick = UIBattle.Instance.Weapon.AtkStick;
        Pointers.Release(Drag(Left, stick.DisplayObject.SceneNode, stick.Radius, direction), Left);
        var landingPos = Vector2d.Zero;
        for (var i = 0; i < 25; i++)
        {
            Frames(1);
            landingPos = GameStuff.GameContext!.EntityMgr.GetEntityByResId(FlowerPot)?.Transform2D.Pos ?? landingPos;
        }
        var range = Fighter.WeaponCtrl!.CurrentWeapon!.CastDistance;
        AssertNear(direction / Math.Max(1, direction.Length()), (landingPos - Fighter.Transform2D.Pos).FixDiv(range));
    }

    [Fact]
    public void The_strip_and_the_jet_of_a_weapon_ignore_an_enemy_next_to_the_aim()
    {
        const uint Spark = 13;
        Begin(Spark);
        var enemy = GameStuff.GameContext!.EntityMgr.CreateEntity(new()
        {
            ResId = Spark, CampId = GameStuff.HostCamp + 1, Pos = Fighter.Transform2D.Pos + new Vector2d(FixedMath.One, FixedMath.One),
        });
        var stick = UIBattle.Instance.Weapon.AtkStick;
        Drag(Left, stick.DisplayObject.SceneNode, stick.Radius, new(1, 0));
        Frames(20);

        Assert.Equal(enemy, Fighter.WeaponCtrl!.CurrentWeapon!.FindTarget(Vector2d.Right));
        var strip = GameWorld.Instance.SceneNode.GetBelow<DirWeaponIndicator>()!.RotNode;
        var jet = Fighter.Performer!.RootNode.GetBelow<WeaponEmitPerformer>()!.SceneNode;
        Assert.Equal((270, 0), (MathF.Round(strip.LocalAngle), MathF.Round(jet.LocalAngle)));
    }

    [Fact]
    public void A_third_finger_does_not_disturb_two_thumbs()
    {
        const uint Gunner = 11;
        Begin(Gunner);
        ResetSkills();
        var (button, start) = (Skills.SkillButtons[0], Fighter.Transform2D.Pos);
        var left = Drag(Left, MoveStick.DisplayObject.SceneNode, MoveStick.Radius, new(0, 1));
        var right = Drag(Right, button.SceneNode, button.Radius, new(-1, 0));
        Pointers.Press(left, Third);
        Frames(2);
        Pointers.Release(left, Third);
        Pointers.Press(right, Third);
        Frames(2);
        Pointers.Release(right, Third);
        Frames(5);
        Assert.True(Player.MoveDirection.y > 0 && Fighter.Transform2D.Pos.y > start.y + FixedMath.Half);
        Assert.Equal(SkillState.Ready, button.BindSkill!.State);

        Pointers.Release(right, Right);
        Frames(3);
        AssertNear(new(-1, 0), button.BindSkill.TargetDir);
        Assert.True(Player.MoveDirection.y > 0);
    }

    [Fact]
    public void The_stick_controls_the_players_current_entity()
    {
        const uint Gunner = 11, Mouse = 981;
        Begin(Gunner);
        Drag(Left, MoveStick.DisplayObject.SceneNode, MoveStick.Radius, new(1, 0));
        foreach (var changeEntity in (Action[])[
            () => Player.CreateTmpEntity(Mouse, Fighter.Transform2D.Pos, 0, applyProperty: false),
            Player.DestroyTmpEntity])
        {
            changeEntity();
            Frames(5);
            var start = Player.CtrlEntity!.Transform2D.Pos;
            Frames(10);
            Assert.True(Player.CtrlEntity!.Transform2D.Pos.x > start.x + FixedMath.Half);
            var isFighter = Player.CtrlEntity == Fighter;
            Assert.Equal(
                (isFighter, isFighter),
                (Skills.SkillButtons[0].SceneNode.Active, UIBattle.Instance.Weapon.AtkStick.SceneNode.Active));
        }
    }

    [Fact]
    public void Held_sticks_control_the_fighter_again_after_its_respawn()
    {
        const uint Gunner = 11;
        Begin(Gunner);
        var stick = UIBattle.Instance.Weapon.AtkStick;
        Drag(Left, MoveStick.DisplayObject.SceneNode, MoveStick.Radius, new(1, 0));
        Drag(Right, stick.DisplayObject.SceneNode, stick.Radius, new(1, 0));
        Frames(10);
        Fighter.Unit!.GoDie(DeathReason.Hp, null);
        Frames(10);
        Assert.False(Fighter.Unit.IsAlive);
        Until(() => Fighter.Unit.UnitState == UnitState.Alive);
        var start = Fighter.Transform2D.Pos;
        Frames(20);
        Assert.True(Fighter.Transform2D.Pos.x > start.x + FixedMath.Half);
        Assert.Equal((true, true), (Player.IsUsingWeapon, Fighter.WeaponCtrl!.IsPressed));
    }

    public override void Dispose()
    {
        GameWorld.Instance.Unload();
        GameObjectPoolMgr.ClearAll();
        base.Dispose();
    }

    /// <summary>Starts a battle with a single player in an open area, with touch controls.</summary>
    private void Begin(uint role)
    {
        GameObjectPoolMgr.CreateInstance();
        var battle = LocalBattle.Open(5, role: role);
        Until(() => battle.Running && GameStuff.LockedSpawnArea == null && Player.RoleEntity != null);
        foreach (var player in GameStuff.GameContext!.PlayerMgr.PlayerList.Where(player => player != Player))
            player.DestroyRoleEntity();
        Fighter.Transform2D.Pos = new Vector2d(15 * FixedMath.One, 10 * FixedMath.One);
        Pointers.Press(Display.Size / 2, Third);
        Frames(2);
        Pointers.Release(Display.Size / 2, Third);
        Frames(2);
    }

    private void ResetSkills()
    {
        Until(() => Fighter.Skill!.Slots.TrueForAll(slot => slot.Skill!.State != SkillState.Using));
        foreach (var skill in Fighter.Skill!.Skills)
        {
            skill.ResetState(enterCd: false);
            skill.SetStoreState(1, 0);
        }
        Frames(2);
    }

    /// <summary>Presses the middle of a stick and drags it by this many radii. Returns the resulting position.</summary>
    private static Vector2 Drag(int finger, SceneNode stick, float radius, Vector2 direction)
    {
        var center = Canvas.PixelOf(stick);
        Pointers.Press(center, finger);
        var pixel = center + direction * radius * Canvas.ScreenScale;
        Pointers.Move(pixel, finger);
        Frames(2);
        return pixel;
    }

    private static void AssertNear(Vector2 expected, Vector2d actual) =>
        Assert.InRange(Vector2.Distance(expected, actual.ToVector2()), 0, 0.05f);
}
