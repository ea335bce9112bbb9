namespace Skirmish.Client;

/// <summary>
/// Controls the battle screen's sticks and buttons with keyboard and mouse. Holding the mouse button aims and fires the weapon, unless the
/// press began on a widget or a popup is open. A touch switches to touch input and shows the sticks, the next key press switches back.
/// </summary>
public sealed class KeysAndMouse : Component
{
    /// <summary>Shown for touch input only.</summary>
    public CanvasGroup[] Sticks;

    // If Tab is held for longer than this, the player list closes when the key is released.
    private const double TabHoldSeconds = 0.4;

    private Texture? _aimCursor;
    private double? _tabPressTime;

    /// <summary>True if the last input came from the keyboard, false if it came from touch.</summary>
    public static bool IsInUse { get; private set; } = true;

    /// <summary>Returns the localized text with this id. For touch input, uses the variant "…_Fingers" if there is one.</summary>
    public static string GetText(string text) =>
        !IsInUse && Texts.Get(text + "_Fingers") is { Length: > 0 } touchText ? touchText : KeyTexts.Get(text);

    /// <summary>False while a popup is open, which then receives the keys.</summary>
    public static bool AcceptsKeys => UIPopupManager.IsScreenFree;

    /// <summary>True if the key was pressed in this frame and no popup is open.</summary>
    public static bool IsPressed(Key key) => AcceptsKeys && Keyboard.IsPressed(key);

    /// <summary>True if the key is held and no popup is open.</summary>
    public static bool IsHeld(Key key) => AcceptsKeys && Keyboard.IsHeld(key);

    // Start with touch input if the player has used it before the battle.
    protected override void OnCreate()
    {
        IsInUse = !Pointers.IsTouched;
        _aimCursor = ResourceManager.Load<Texture>("aim");
    }

    // The arrow keys move the fighter, and not the focus of the user interface.
    protected override void OnUpdate()
    {
        Focus.KeyNavigation = !AcceptsKeys;
        DetectInputDevice();
        // Use a large cursor: the default one is hard to see in a fight.
        Pointers.CursorImage = IsInUse && AcceptsKeys ? _aimCursor : null;
        if (Keyboard.IsPressed(Key.Escape))
            GoBack();
        UpdatePlayerList();
        if (IsPressed(Key.Space))
            UseItem();
        Steer(UIBattle.Instance.Move.MoveStick, Direction(), Direction() != Vector2.Zero);
        Fire(UIBattle.Instance.Weapon.AtkStick);
        AimSkills(UIBattle.Instance.Skill);
    }

    protected override void OnDisable()
    {
        Focus.KeyNavigation = true;
        Pointers.CursorImage = null;
    }

    private void DetectInputDevice()
    {
        var fingers = Pointers.DownCount - (Pointers.Mouse.IsDown ? 1 : 0);
        if (fingers > 0)
            IsInUse = false;
        else if (Keyboard.AnyHeld)
            IsInUse = true;
        foreach (var stick in Sticks)
            stick.Alpha = IsInUse ? 0 : 1;
    }

    /// <summary>Closes the topmost popup or panel. If none is open, leaves the replay or opens the settings.</summary>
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

    private void UpdatePlayerList()
    {
        // Modes without teams have neither the list nor its button.
        if (IsPressed(Key.Tab) && UIBattle.Instance.StatisticsBtn.SceneNode.ActiveSelf)
        {
            UIPlayerStatistics.IsVisable = !UIPlayerStatistics.IsVisable;
            _tabPressTime = Clock.RealTime;
        }
        else if (_tabPressTime is { } pressTime && !Keyboard.IsHeld(Key.Tab))
        {
            UIPlayerStatistics.IsVisable &= Clock.RealTime - pressTime < TabHoldSeconds;
            _tabPressTime = null;
        }
    }

    /// <summary>Picks up or uses the displayed item on the ground, or else uses the item that the player carries.</summary>
    private static void UseItem()
    {
        if (UIBattle.Instance.GetPlayerCtrlItem<UIPlayerPickCtrlItem>() is { ExecItemNode.ActiveSelf: true } item)
            item.OnClickExecItem();
        else if (UIBattle.Instance.GetPlayerCtrlItem<UIPlayerPropPackageCtrlItem>() is { } carried)
            carried.UseProp();
    }

    private static Vector2 Direction()
    {
        return new(Pressed(Key.D, Key.Right) - Pressed(Key.A, Key.Left), Pressed(Key.W, Key.Up) - Pressed(Key.S, Key.Down));

        static int Pressed(Key letter, Key arrow) => IsHeld(letter) || IsHeld(arrow) ? 1 : 0;
    }

    private static void Steer(Joystick stick, Vector2 axis, bool held)
    {
        if (held)
            stick.Steer(axis);
        else
            stick.Release();
    }

    private static void Fire(Joystick stick)
    {
        var isHeld = AcceptsKeys && Pointers.Mouse.IsDown && IsFree(Pointers.Mouse.Pressed);
        var weapon = isHeld ? GameStuff.HostEntity?.WeaponCtrl?.CurrentWeapon : null;
        Steer(stick, weapon != null ? AimOf(weapon) : default, weapon != null);
    }

    /// <summary>True if the mouse is over no widget, or only over a stick, which is for touch input.</summary>
    private static bool IsFree(SceneNode? node) =>
        !node || node.GetAbove<IPressed>() is null or Joystick;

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
            button.Aim(AxisTo(skill.CastHeight, skill.AimType == CastType.Direction ? 0 : skill.CastDistance));
    }

    private static Vector2 AimOf(Weapon weapon) =>
        AxisTo(weapon.CastHeight, weapon.CastType == WeaponCastType.Direction ? 0 : weapon.CastDistance);

    /// <summary>The axis from the fighter to the mouse: relative to the range, or normalized if the range is 0.</summary>
    private static Vector2 AxisTo(long height, long range)
    {
        if (GameStuff.HostEntity is not { } fighter)
            return Vector2.Zero;
        var target = GameWorld.Instance.GameCamera.CtrlCamera.ScreenToWorld(new(Pointers.Mouse.Position, 0)).AsVector2();
        var offset = target - fighter.GetCurrentDisplayPos().AsVector2() - new Vector2(0, FixedMath.FixToFloat(height));
        return range > 0 ? offset / FixedMath.FixToFloat(range) : offset == Vector2.Zero ? Vector2.UnitX : Vector2.Normalize(offset);
    }
}
