namespace Skirmish.Client;

/// <summary>
/// Plays the sticks and buttons of the battle screen with keys and mouse. The mouse belongs to the weapon wherever it is not on
/// a button. The first touch of a finger brings the sticks back, the next key puts them away again.
/// </summary>
public sealed class KeysAndMouse : Component
{
    /// <summary>What only fingers need.</summary>
    public CanvasGroup[] Sticks;

    // Whoever holds Tab for longer only wants a look at the list.
    private const double Press = 0.4;

    private Texture? _aim;
    private double? _tabbedAt;

    /// <summary>Keys were used last, not fingers.</summary>
    public static bool Steering { get; private set; } = true;

    /// <summary>A text about what the player does. If there is another "…_Fingers", who uses those reads that.</summary>
    public static string Tell(string text) =>
        !Steering && Texts.Get(text + "_Fingers") is { Length: > 0 } other ? other : KeyTexts.Get(text);

    /// <summary>Keys lead the hero; while a popup is open they are its own.</summary>
    public static bool ScreenIsFree => UIPopupManager.IsScreenFree;

    /// <summary>A key was pressed, and it was meant for the battle.</summary>
    public static bool Presses(Key key) => ScreenIsFree && Keyboard.IsPressed(key);

    /// <summary>A key is held, and it is meant for the battle.</summary>
    public static bool Holds(Key key) => ScreenIsFree && Keyboard.IsHeld(key);

    // A player who has used his fingers so far goes on with them.
    protected override void OnCreate()
    {
        Steering = !Pointers.IsTouched;
        _aim = ResourceManager.Load<Texture>("aim");
    }

    // In the battle the arrows lead the hero, not the focus.
    protected override void OnUpdate()
    {
        Focus.FollowsKeys = !ScreenIsFree;
        ChooseMeans();
        // The desktop's arrow is hard to find in a crowd.
        Pointers.Look = Steering && ScreenIsFree ? _aim : null;
        if (Keyboard.IsPressed(Key.Escape))
            GoBack();
        ListPlayers();
        if (Presses(Key.Space))
            Take();
        Steer(UIBattle.Instance.Move.MoveStick, Direction(), Direction() != Vector2.Zero);
        Fire(UIBattle.Instance.Weapon.AtkStick);
        AimSkills(UIBattle.Instance.Skill);
    }

    protected override void OnDisable()
    {
        Focus.FollowsKeys = true;
        Pointers.Look = null;
    }

    private void ChooseMeans()
    {
        var fingers = Pointers.DownCount - (Pointers.Mouse.IsDown ? 1 : 0);
        if (fingers > 0)
            Steering = false;
        else if (Keyboard.AnyHeld)
            Steering = true;
        foreach (var stick in Sticks)
            stick.Alpha = Steering ? 0 : 1;
    }

    /// <summary>Closes what lies on top. Without anything there it ends a replay, or opens the settings.</summary>
    private static void GoBack()
    {
        if (UIPopupManager.CloseTopmost())
            return;
        if (UIPlayerStatistics.IsVisable)
            UIPlayerStatistics.IsVisable = false;
        else if (UIBattle.ShownMiniMap is { IsBig: true } map)
            map.SetBigMode(false);
        else if (UIBattleReplay.HasInstance)
            UIBattleReplay.Instance.OnClickQuit();
        else
            UIBattle.Instance.OnClickSetting();
    }

    private void ListPlayers()
    {
        // Where each fights for himself there is no list, and no button for it.
        if (Presses(Key.Tab) && UIBattle.Instance.StatisticsBtn.SceneNode.ActiveSelf)
        {
            UIPlayerStatistics.IsVisable = !UIPlayerStatistics.IsVisable;
            _tabbedAt = Clock.RealTime;
        }
        else if (_tabbedAt is { } since && !Keyboard.IsHeld(Key.Tab))
        {
            UIPlayerStatistics.IsVisable &= Clock.RealTime - since < Press;
            _tabbedAt = null;
        }
    }

    /// <summary>Takes what is offered, or else uses the item that the player carries.</summary>
    private static void Take()
    {
        if (UIBattle.Instance.GetPlayerCtrlItem<UIPlayerPickCtrlItem>() is { ExecItemNode.ActiveSelf: true } item)
            item.OnClickExecItem();
        else if (UIBattle.Instance.GetPlayerCtrlItem<UIPlayerPropPackageCtrlItem>() is { } pocket)
            pocket.UseProp();
    }

    private static Vector2 Direction()
    {
        return new(Sign(Key.D, Key.Right) - Sign(Key.A, Key.Left), Sign(Key.W, Key.Up) - Sign(Key.S, Key.Down));

        static int Sign(Key letter, Key arrow) => Holds(letter) || Holds(arrow) ? 1 : 0;
    }

    private static void Steer(Joystick stick, Vector2 axis, bool held)
    {
        if (held)
            stick.Steer(axis);
        else
            stick.LetGo();
    }

    private static void Fire(Joystick stick)
    {
        var held = Pointers.Mouse.IsDown && IsFree(Pointers.Mouse.Pressed) ? GameStuff.HostEntity?.WeaponCtrl?.CurrentWeapon : null;
        Steer(stick, held != null ? AimOf(held) : default, held != null);
    }

    /// <summary>Nothing there wants the mouse but a stick, which is for fingers.</summary>
    private static bool IsFree(SceneNode? touched) =>
        !touched || touched.GetAbove<IPressed>() is null or Joystick;

    private static void AimSkills(UIPlayerSkillCtrlItem skills)
    {
        foreach (var button in skills.SkillButtons)
            Aim(button);
        foreach (var button in skills.ExtSkillButtons)
            Aim(button);
    }

    private static void Aim(SkillButton button)
    {
        if (!button.Pressed || button.BindSkill is not { } skill)
            return;
        if (Keyboard.IsPressed(Key.MouseRight))
            button.Cancel();
        else
            button.Aim(AxisTo(skill.CastHeight, skill.CastType == CastType.Direction ? 0 : skill.CastDistance));
    }

    private static Vector2 AimOf(Weapon weapon) =>
        AxisTo(weapon.CastHeight, weapon.CastType == WeaponCastType.Direction ? 0 : weapon.CastDistance);

    /// <summary>From the hero to the mouse: the share of the reach, or without one only the direction.</summary>
    private static Vector2 AxisTo(long height, long reach)
    {
        if (GameStuff.HostEntity is not { } hero)
            return Vector2.Zero;
        var target = GameWorld.Instance.GameCamera.CtrlCamera.ScreenToWorld(new(Pointers.Mouse.Position, 0)).AsVector2();
        var way = target - hero.GetCurrentDisplayPos().AsVector2() - new Vector2(0, FixedMath.FixToFloat(height));
        return reach > 0 ? way / FixedMath.FixToFloat(reach) : way == Vector2.Zero ? Vector2.UnitX : Vector2.Normalize(way);
    }
}
