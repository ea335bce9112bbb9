/*
 * Drives a battle through simulated keys, mouse and touches and checks how the fighter, its
 * skills, the camera and the panels react. The constructor starts a battle for each test and waits
 * until it is under way, and Dispose takes it down again. In between, a test sends input, runs
 * frames so that it can take effect, and reads either the simulation, such as Transform2D.Pos, or
 * what is displayed, such as Performer. Input with the id Finger is a touch, while pointer calls
 * without an id act as the mouse. The kind of input used last decides which controls are in use,
 * so some tests touch the screen first.
 */
namespace Skirmish.Client.Tests.BattleScreen;

/// <summary>The controls of a battle: keyboard, mouse and touch.</summary>
public sealed class ControlTests : SceneTest
{
    private const int FramesUntilStart = 4 * 30;
    /// <summary>
    /// Limits the wait, so that a battle that does not load fails the assertion instead of hanging.
    /// </summary>
    private const int MaxLoadingFrames = 300;
    private const int Finger = 7;
    private const uint Turret = 1301, HealingLamp = 1602;

    private static BattlePlayer Player => GameStuff.HostPlayer!;
    private static Entity Fighter => Player.RoleEntity!;
    /// <summary>
    /// Looked up on each use, so after a replacement it is the new skill in the slot.
    /// </summary>
    private static Skill FirstSkill => Fighter.Skill!.Slots[0].Skill!;

    public ControlTests()
    {
        GameObjectPoolMgr.CreateInstance();
        var battle = LocalBattle.Open(5, role: 11);
        for (var i = 0; i < MaxLoadingFrames && !battle.Running; i++)
            Frames(1);
        Assert.True(battle.Running);
        // A running battle has not begun for the fighters yet, so another 120 frames pass.
        Frames(FramesUntilStart);
    }

    [Fact]
    public void The_fighter_walks_while_a_key_is_held()
    {
        var start = Fighter.Transform2D.Pos;
        Keyboard.Press(Key.S);
        Frames(10);
        Keyboard.Release(Key.S);
        // The release needs a few frames to arrive, so the end position is read only after them.
        Frames(5);
        var end = Fighter.Transform2D.Pos;
        Assert.True(end.y < start.y - FixedMath.Half);

        // The position must stay exactly equal, which rules out slow drifting.
        Frames(10);
        Assert.Equal(end, Fighter.Transform2D.Pos);
    }

    [Theory]
    [InlineData(-3, 0)]
    [InlineData(0, 3)]
    public void The_weapon_fires_at_the_pointer_while_the_button_is_held(float x, float y)
    {
        var weapon = Fighter.WeaponCtrl!.CurrentWeapon!;
        PointAt(x, y);
        Pointers.Press(Pointers.Mouse.Position);
        // The pointer is raised by the weapon's cast height, but the expected aim is not. For (-3,
        // 0) and a height of 0.5 the mouse is at (-3, 0.5), and the weapon still has to aim along
        // (-1, 0).
        for (var i = 0; i < 15; i++)
        {
            // Point again, because the camera moves with the aim.
            PointAt(x, y + FixedMath.FixToFloat(weapon.CastHeight));
            Frames(1);
        }
        Assert.True(weapon.IsAttacking);
        AssertAimed();

        // A weapon that fires on release still needs the aim.
        Pointers.Release(Pointers.Mouse.Position);
        Frames(3);
        Assert.False(Player.IsUsingWeapon);
        AssertAimed();

        // Compares with a vector of length 1, so (0, 3) expects (0, 1). A distance of 0.05 allows
        // an error of about three degrees.
        void AssertAimed() =>
            Assert.InRange(Vector2.Distance(Player.WeaponDir.ToVector2(), Vector2.Normalize(new(x, y))), 0, 0.05f);
    }

    [Fact]
    public void The_weapon_fires_while_the_button_is_held_after_a_bot_has_controlled_the_fighter()
    {
        // Hands the fighter to the bot, which turns on automatic attacks. The press below has to
        // work although they were on.
        FrameCommandHelper.SendHostCommand<CommandHook>();
        Until(() => Fighter.WeaponCtrl!.EnableAutoAttack);
        PointAt(-3, 0);
        Pointers.Press(Pointers.Mouse.Position);
        Frames(10);
        Assert.True(Fighter.WeaponCtrl!.CurrentWeapon!.IsAttacking);
    }

    [Fact]
    public void More_clicks_on_the_magazine_do_not_delay_reloading()
    {
        var weapon = Fighter.WeaponCtrl!.CurrentWeapon!;
        var magazine = UIBattle.Instance.Weapon.WeaponClipNode;
        Pointers.Click(magazine);
        Frames(5);
        Assert.True(weapon.IsReloading);
        // The further clicks come 5, 15 and 25 frames after the first one, and the final check
        // comes after 50. If a click restarted reloading, the last one would have left it just 25
        // frames. The test notices this as long as reloading takes longer than that.
        for (var i = 0; i < 3; i++)
        {
            Pointers.Click(magazine);
            Frames(10);
        }
        Frames(15);
        Assert.False(weapon.IsReloading);
    }

    [Fact]
    public void A_skill_is_aimed_while_its_key_is_held_and_cast_on_release()
    {
        PointAt(-2, 0);
        Keyboard.Press(Key.Q);
        Frames(5);
        Assert.Same(FirstSkill, GameWorld.Instance.SkillIndicator.CurrentIndicator?.BindSkill);
        // While the key is down, the skill is only aimed and must not have been used yet.
        Assert.Equal(SkillState.Ready, FirstSkill.State);

        Keyboard.Release(Key.Q);
        Frames(5);
        Assert.Null(GameWorld.Instance.SkillIndicator.CurrentIndicator);
        Assert.NotEqual(SkillState.Ready, FirstSkill.State);
    }

    /// <summary>Small movements of a finger do not aim, but the mouse always does.</summary>
    [Fact]
    public void Skills_are_cast_where_the_mouse_points_even_close_to_the_fighter()
    {
        var skill = ReplaceFirstSkill(Turret);
        PointAt(0.5f, 0);
        Tap(Key.Q);
        Frames(5);
        // The tolerance is smaller than the distance of 0.5, so a cast at the fighter's own
        // position would fail.
        Assert.InRange(Vector2.Distance((skill.TargetPos - Fighter.Transform2D.Pos).ToVector2(), new(0.5f, 0)), 0, 0.3f);
    }

    [Fact]
    public void Tapping_the_button_of_the_healing_lamp_places_it_at_the_fighter()
    {
        var skill = ReplaceFirstSkill(HealingLamp);
        // The first touch changes the layout of the buttons.
        Pointers.Press(Display.Size / 2, Finger);
        Frames(2);
        Pointers.Release(Display.Size / 2, Finger);
        Frames(2);
        // Read only after the first touch, because the button may have moved with the layout.
        var button = Canvas.PixelOf(UIBattle.Instance.Skill.SkillButtons[0].SceneNode);
        Pointers.Press(button, Finger);
        Frames(2);
        Pointers.Release(button, Finger);
        Frames(5);
        // The finger did not move, so there is no aim and the lamp has to stand at the fighter.
        Assert.InRange(Vector2.Distance(skill.TargetPos.ToVector2(), Fighter.Transform2D.Pos.ToVector2()), 0, 0.5f);
    }

    /// <summary>
    /// Neither the prediction of the own movement nor a command that was given before the roll may return the fighter to the old position.
    /// </summary>
    [Fact]
    public void The_fighter_rolls_on_the_own_screen_and_stays_there()
    {
        var start = Fighter.Transform2D.Pos.ToVector2();
        // A move command with the position from before the roll. It is held back and sent while
        // the roll is under way, like one that arrives late.
        var delayedStop = FrameCommandHelper.CreateHostCommand<CommandMove>();
        (delayedStop.Pos, delayedStop.SendFrame) = (Fighter.Transform2D.Pos, GameStuff.CurrentFrame);
        PointAt(0, 3);
        Tap(Key.E);
        Frames(4);
        FrameCommandHelper.Send(delayedStop);
        Frames(8);
        // Checks the simulated position first and the displayed one later, because the two are
        // moved separately.
        Assert.InRange(Fighter.Transform2D.Pos.ToVector2().Y - start.Y, 2.3f, 2.7f);
        Frames(18);
        Assert.InRange(Fighter.Performer!.CurPos.Y - start.Y, 2.3f, 2.7f);

        // A short step down may cost some of the distance, hence the lower limit of 1.8. A fighter
        // that was thrown back to the start would be near 0.
        Tap(Key.S);
        Frames(30);
        Assert.InRange(Fighter.Transform2D.Pos.ToVector2().Y - start.Y, 1.8f, 2.7f);
    }

    /// <summary>On the player's own screen, the fighter is ahead of the simulation, which moves the item.</summary>
    [Theory]
    [InlineData(401)]
    [InlineData(503)]
    [InlineData(506)]
    [InlineData(534)]
    public void Carried_items_stay_with_the_fighter_on_the_own_screen(uint item)
    {
        var carried = GameStuff.GameContext!.EntityMgr.CreateEntity(new() { ResId = item, Pos = Fighter.Transform2D.Pos })!;
        Frames(10);
        var offset = Offset();
        // Shifts only the predicted position of the own fighter by one unit. An item that followed
        // the simulation alone would then be displayed one unit off, ten times the tolerance.
        GameWorld.Instance.HostEntityPrePerformer.Pos -= new Vector2d(0, FixedMath.One);
        Frames(20);
        Assert.InRange(Vector3.Distance(Offset(), offset), 0, 0.1f);

        Vector3 Offset() => carried.Performer!.CurPos - Fighter.Performer!.CurPos;
    }

    [Fact]
    public void Unavailable_skills_are_crossed_out()
    {
        // Finds the button by its skill, so the test does not depend on the order of the buttons.
        var button = UIBattle.Instance.SceneNode.GetAllBelow<SkillButton>().First(button => button.BindSkill == FirstSkill);
        Assert.False(button.ForbidNode.ActiveSelf);
        Fighter.Abnormity.Add(EntityAbnormityType.ForbidSkill);
        Frames(2);
        Assert.True(button.ForbidNode.ActiveSelf);
    }

    [Fact]
    public void A_held_key_does_not_activate_a_skill_that_replaces_the_aimed_one()
    {
        var (slot, otherSkill) = (Fighter.Skill!.Slots[0], Fighter.Skill.Slots[1].Skill!);
        Keyboard.Press(Key.Q);
        Frames(5);
        // Puts the second skill into the first slot while Q is still down. Aiming has to end, and
        // the later release must not cast the new skill.
        slot.Replace(otherSkill, 1);
        Frames(5);
        Assert.Null(GameWorld.Instance.SkillIndicator.CurrentIndicator);

        Keyboard.Release(Key.Q);
        Frames(5);
        Assert.Equal(SkillState.Ready, otherSkill.State);
    }

    [Fact]
    public void The_right_mouse_button_cancels_aiming()
    {
        Keyboard.Press(Key.Q);
        Frames(5);
        Keyboard.Press(Key.MouseRight);
        Frames(2);
        Keyboard.Release(Key.MouseRight);
        Frames(5);
        Assert.Null(GameWorld.Instance.SkillIndicator.CurrentIndicator);

        // Q was held all the time, so its release comes after the cancellation and must not cast
        // the skill.
        Keyboard.Release(Key.Q);
        Frames(5);
        Assert.Equal(SkillState.Ready, FirstSkill.State);
    }

    [Fact]
    public void A_click_on_a_popup_does_not_fire_the_weapon()
    {
        UIRoleDesc.Show();
        Frames(10);
        Pointers.Press(Canvas.PixelOf(UIRoleDesc.Instance.HeroNode));
        Frames(5);
        Assert.False(Player.IsUsingWeapon);
    }

    [Fact]
    public void A_popup_cancels_aiming_and_receives_all_keys()
    {
        Keyboard.Press(Key.Q);
        Frames(5);
        var popup = UIBattleSettings.ShowPopup();
        Frames(5);
        Assert.Null(GameWorld.Instance.SkillIndicator.CurrentIndicator);

        // Releases and presses Q again while the popup is open. If any of this reached the battle,
        // the skill would no longer be ready at the end.
        Keyboard.Release(Key.Q);
        Frames(2);
        Keyboard.Press(Key.Q);
        Frames(5);
        Keyboard.Release(Key.Q);
        Frames(2);
        popup.Close();
        Frames(5);
        Assert.Equal(SkillState.Ready, FirstSkill.State);
    }

    [Fact]
    public void Touching_a_stick_switches_back_to_touch_controls()
    {
        // Uses a key first, so that the touch below really has to switch the controls back.
        Keyboard.Press(Key.S);
        Frames(2);
        Keyboard.Release(Key.S);
        Frames(5);
        Assert.True(KeysAndMouse.IsInUse);

        var start = Fighter.Transform2D.Pos;
        var corner = new Vector2(150, 150);
        Pointers.Press(corner, Finger);
        Frames(2);
        // Drags the stick 80 pixels up from where the finger came down, which must move the
        // fighter up by more than half a unit.
        Pointers.Move(corner + new Vector2(0, 80), Finger);
        Frames(10);
        Assert.False(KeysAndMouse.IsInUse);
        Assert.True(Fighter.Transform2D.Pos.y > start.y + FixedMath.Half);

        Pointers.Release(corner, Finger);
        Frames(5);
        Assert.True(Player.MoveDirection.IsZero());
    }

    [Fact]
    public void Escape_closes_open_panels_or_opens_the_settings()
    {
        // The steps build on each other: Escape closes the list first, opens the settings only
        // when no panel is left, and then closes them. The battle has to pause and resume with the
        // settings.
        Tap(Key.Tab);
        Frames(5);
        Assert.True(UIPlayerStatistics.IsVisable);
        Tap(Key.Escape);
        Assert.False(UIPlayerStatistics.IsVisable);
        Tap(Key.Escape);
        Assert.True(UIBattleSettings.IsVisable && GameWorld.Instance.Paused);
        Tap(Key.Escape);
        Assert.False(UIBattleSettings.IsVisable || GameWorld.Instance.Paused);
    }

    [Fact]
    public void The_players_portrait_opens_the_fighters_description_and_is_marked_until_then()
    {
        var portrait = UIBattle.Instance.GetPlayerCtrlItem<UITalentCtrlItem>()!;
        Assert.True(portrait.RoleDescRp.Active);
        Pointers.Click(portrait.RoleInfoBtn);
        Frames(1);
        Assert.True(UIRoleDesc.Instance.HeroNode.Active);
        Assert.False(portrait.RoleDescRp.Active);
    }

    [Fact]
    public void Offline_battles_pause_while_the_player_reads_or_changes_settings()
    {
        UIModeDesc.Show(GameMode.Kill, camp: 1);
        Frames(2);
        var frame = GameStuff.FrameSynchr!.CurrentFrame;
        Frames(10);
        Assert.Equal(frame, GameStuff.FrameSynchr.CurrentFrame);

        UITalentOptionItem.Choose(level: 1, option: 0);
        Frames(10);
        // Choosing a talent is a command, which needs a simulated frame to take effect. The pause
        // therefore lets exactly one through: from frame 200 it goes to 201 and stays there for
        // the rest of the ten frames.
        Assert.Equal(frame + 1, GameStuff.FrameSynchr.CurrentFrame);

        // Closes the description, after which the simulation has to run freely again.
        Tap(Key.Escape);
        Frames(10);
        Assert.True(GameStuff.FrameSynchr.CurrentFrame > frame + 2);
    }

    [Fact]
    public void The_camera_button_moves_the_view_while_it_is_held()
    {
        var drag = UIBattle.Instance.GetPlayerCtrlItem<UISceneDragItem>()!;
        // A touch elsewhere brings up the touch controls before the position of the button is
        // read.
        Pointers.Press(new(100, 300), Finger);
        Frames(2);
        Pointers.Release(new(100, 300), Finger);
        Frames(1);
        var (start, cameraButton) = (CameraPos, Canvas.PixelOf(drag.AreaRc.SceneNode));
        Pointers.Press(cameraButton, Finger);
        Pointers.Move(cameraButton + new Vector2(-100, 0), Finger);
        Frames(2);
        Assert.True(CameraPos.X < start.X - 2);

        Pointers.Release(cameraButton, Finger);
        Frames(2);
        // The view returns to the fighter on release, with half a unit of tolerance.
        Assert.InRange(Vector2.Distance(CameraPos, start), 0, 0.5f);
    }

    [Fact]
    public void Dead_players_can_drag_the_camera()
    {
        var (center, offset) = (Display.Size / 2, new Vector2(0, 150));
        Pointers.Press(center);
        Pointers.Move(center + offset);
        Frames(2);
        // As long as the fighter lives, the same gesture must not start a drag.
        Assert.Equal(DragState.None, UIBattle.Instance.GetPlayerCtrlItem<UISceneDragItem>()!.State);
        Pointers.Release(center);

        // Twice the full health makes sure that the hit is deadly. The camera is tried only once
        // dying has ended, for which the loop allows 100 frames.
        Fighter.Unit!.ReduceHp(Fighter.Unit.HpAttr.MaxValue * 2, true, null);
        for (var i = 0; i < 100 && Fighter.Unit.UnitState != UnitState.DieEnd; i++)
            Frames(1);
        var start = CameraPos;
        Pointers.Press(center);
        // Moves in two steps with a frame between them, so that the drag is seen as a movement and
        // not as a single jump.
        Pointers.Move(center + offset / 2);
        Frames(1);
        Pointers.Move(center + offset);
        Frames(2);
        Assert.NotEqual(start, CameraPos);

        // The mouse button is still down here, so the camera has to return to the fighter even
        // during a drag.
        Player.Revive();
        Frames(2);
        Assert.InRange(Vector2.Distance(CameraPos, Fighter.GetCurrentDisplayPos().AsVector2()), 0, 4);
    }

    [Fact]
    public void The_fighter_stops_at_the_end_of_the_battle_even_if_a_key_is_held()
    {
        Keyboard.Press(Key.S);
        Frames(5);
        var model = Fighter.Performer!.Cache.Csc!;
        Assert.True(model.IsMoving);
        GameStuff.GameContext!.SendFinishSignal();
        Frames(10);
        // No frame runs between the release and the check, so the end of the battle must have
        // stopped the fighter, not the key.
        Keyboard.Release(Key.S);
        Assert.False(model.IsMoving);
    }

    [Fact]
    public void Emotes_are_selected_by_sliding_and_signals_have_a_cooldown()
    {
        var emotes = UIBattle.Instance.GetPlayerCtrlItem<UiExpressionCtrlItem>()!.ExpresionPanel;
        Pointers.Press(Canvas.PixelOf(emotes.Opener), Finger);
        Frames(1);
        // The finger goes down on the opener and up on the third entry, which selects and closes
        // in one gesture.
        Pointers.Release(Canvas.PixelOf(emotes.Entries[2]), Finger);
        Frames(5);
        Assert.False(emotes.Panel.ActiveSelf);
        var emote = Assert.Single(UIHud.Instance.ExpressionRoot.GetAllBelow<ExpressionHud>());
        Assert.Same(ExpressionHud.GetPicture(Player.ExpressionList[2]), emote.Picture.Sprite);

        var signals = UIBattle.Instance.GetPlayerCtrlItem<UISignalCtrlItem>()!.SignalBtns.GetAllBelow<Button>().ToList();
        Pointers.Click(signals[0].SceneNode);
        Frames(5);
        // Comes five frames after the first signal and has to be ignored, so the bubble keeps the
        // first text. After 30 more frames the second signal is accepted, this time by key.
        Pointers.Click(signals[1].SceneNode);
        Frames(5);
        Assert.Equal(Texts.Get("Signal_0_1"), GetBubbleText());
        Frames(30);
        Tap(Key.X);
        Frames(5);
        Assert.Equal(Texts.Get("Signal_0_2"), GetBubbleText());

        // Also fails if there is no bubble or more than one.
        static string GetBubbleText() => Assert.Single(UIHud.Instance.BubbleRoot.GetAllBelow<BubbleTextHud>()).Text.Text;
    }

    [Fact]
    public void Signals_without_a_recording_use_another_voice()
    {
        new BattleView().Signal(Player, 101);
        var sounds = SceneNode.Roots.SelectMany(root => root.GetAllBelow<SoundSource>())
            .Where(source => source.IsPlaying).Select(source => source.Clip!.ObjectName);
        // Other sounds may play too, but exactly one clip has to have this ending.
        Assert.Single(sounds, name => name.EndsWith("signal_1", StringComparison.Ordinal));
    }

    private static Vector2 CameraPos => GameWorld.Instance.GameCamera.SceneNode.Position.AsVector2();

    /// <summary>
    /// Adds the skill to the fighter, puts it into the first slot and runs a frame, so that the
    /// button can bind it before a test uses it.
    /// </summary>
    private static Skill ReplaceFirstSkill(uint id)
    {
        var skill = Fighter.Skill!.AddSkill(id, useSkin: false)!;
        Fighter.Skill.ReplaceSkill(0, skill, 1);
        Frames(1);
        return skill;
    }

    /// <summary>
    /// Press and release fall into the same frame, so this also shows that very short taps are not
    /// lost.
    /// </summary>
    private static void Tap(Key key)
    {
        Keyboard.Press(key);
        Keyboard.Release(key);
        Frames(1);
    }

    /// <summary>Moves the mouse to a position relative to the fighter.</summary>
    private static void PointAt(float x, float y)
    {
        // Starts from the displayed position and converts it to pixels with the current camera.
        // The result is out of date as soon as the camera or the fighter moves.
        var position = Fighter.GetCurrentDisplayPos() + new Vector3(x, y, 0);
        Pointers.Move(GameWorld.Instance.GameCamera.CtrlCamera.WorldToScreen(position).AsVector2());
    }

    public override void Dispose()
    {
        GameWorld.Instance.Unload();
        GameObjectPoolMgr.ClearAll();
        base.Dispose();
    }
}
