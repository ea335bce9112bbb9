namespace Skirmish.Client;

/// <content>Handles pressing, aiming and releasing.</content>
public sealed partial class SkillButton : IPressed
{
    private const float DragInterval = 0.1f;

    private float _lastPressTime;
    private float _lastSendDragTime;
    private float _dragDist;
    private Pointer? _pointer;
    private Vector2 _lastPosition;

    // Set if the button was pressed by its key. The mouse then aims from the beginning, and not only after a drag.
    private bool _isAimedWithMouse;

    // Set when the skill is cancelled, replaced or picked up, so that a key that is still held does not press the button again.
    private bool _ignoreKey;

    public bool Pressed { get; private set; }

    public float PressedTime => (float)Clock.RealTime - _lastPressTime;

    /// <summary>The aim direction, with a length of at most 1.</summary>
    public Vector2 CurrentAxis
    {
        get;
        set => field = value.Length() > 1 ? Vector2.Normalize(value) : value;
    }

    public bool NeedAxis => BindSkill is { AimType: CastType.Direction or CastType.Unit or CastType.Pos };

    /// <summary>True while the skill can still be cancelled.</summary>
    public bool CanCancel => Pressed && BindSkill is { } skill && skill.CurrentInputType != CastType.None
        && ((skill.CtrlFlag & CtrlFlag.Cancel) != 0 || (skill.CtrlFlag & (CtrlFlag.Press | CtrlFlag.Drag)) == 0);

    private bool KeyHeld => BindKeyCode != Key.None && KeysAndMouse.IsHeld(BindKeyCode);

    /// <summary>The current skill indicator. Null if it belongs to another skill.</summary>
    private ISkillIndicator? OwnIndicator =>
        BindSkill != null && Indicators.CurrentIndicator is { } indicator && indicator.BindSkill == BindSkill ? indicator : null;

    void IPressed.OnPress(Pointer pointer)
    {
        if (_pointer != null)
            return;
        (_pointer, _lastPosition) = (pointer, pointer.Position);
        if (!Pressed)
            Press(AxisOf(pointer));
    }

    void IPressed.OnRelease(Pointer pointer)
    {
        if (pointer != _pointer)
            return;
        _pointer = null;
        if (!Pressed || KeyHeld)
            return;
        if (NeedAxis)
            CurrentAxis = AxisOf(pointer);
        Release(cancel: CancelButton && CancelButton.Hover);
    }

    /// <summary>Aims the skill while its key is held. Ignored while a finger or the mouse is pressing the button.</summary>
    public void Aim(Vector2 axis)
    {
        if (Pressed && _pointer == null && NeedAxis)
            Drag(axis);
    }

    /// <summary>Cancels the skill while it is being aimed.</summary>
    public void Cancel()
    {
        if (!Pressed)
            return;
        _pointer = null;
        _ignoreKey = true;
        Release(cancel: true);
    }

    protected override void OnUpdate()
    {
        if (PickButton.Active && Keyboard.Shift && KeysAndMouse.IsPressed(BindKeyCode))
        {
            _ignoreKey = true;
            OnPickSkill();
        }
        _ignoreKey &= KeyHeld;
        if (KeyHeld && !_ignoreKey && !Pressed && BindSkill != null)
            Press(Vector2.Zero);
        else if (!KeyHeld && _pointer == null && Pressed)
            Release(cancel: !KeysAndMouse.AcceptsKeys);
        else if (_pointer != null && _pointer.Position != _lastPosition)
            Follow(_pointer);
    }

    protected override void OnDisable()
    {
        _pointer = null;
        Pressed = false;
        Refresh();
    }

    /// <summary>Converts the pointer's position to an axis of the stick.</summary>
    private Vector2 AxisOf(Pointer pointer)
    {
        var stick = BackGround.SceneNode.Rectangle!;
        return (pointer.PositionOn(stick) - stick.Rect.Center) / Radius;
    }

    private void Follow(Pointer pointer)
    {
        _dragDist += Vector2.Distance(pointer.Position, _lastPosition);
        _lastPosition = pointer.Position;
        Drag(AxisOf(pointer));
    }

    private void Press(Vector2 axis)
    {
        var fixedStick = GameSettings.Instance.SkillJoystickFixed;
        BackGround.SceneNode.Rectangle!.AnchoredPosition = fixedStick ? Vector2.Zero : axis * Radius;
        _lastPressTime = (float)Clock.RealTime;
        _dragDist = 0;
        _isAimedWithMouse = _pointer == null;
        Pressed = true;
        CurrentAxis = NeedAxis && fixedStick ? axis : Vector2.Zero;
        Refresh();
        if (BindSkill is { CurrentInputType: CastType.None } or { CanUse: false })
            NotReadyAnim.Replay();
        Send(CtrlFlag.Press, SkillInputType.Press);
    }

    private void Drag(Vector2 axis)
    {
        if (NeedAxis)
            CurrentAxis = axis;
        Refresh();
        if (Clock.RealTime - _lastSendDragTime > DragInterval && Send(CtrlFlag.Drag, SkillInputType.Drag))
            _lastSendDragTime = (float)Clock.RealTime;
    }

    private void Release(bool cancel)
    {
        Refresh();
        if (cancel)
            Send(CtrlFlag.Cancel, SkillInputType.Cancel);
        else
            Send(CtrlFlag.Release, SkillInputType.Release);
        BackGround.SceneNode.Rectangle!.AnchoredPosition = Vector2.Zero;
        Pressed = false;
        Refresh();
    }

    /// <summary>Sends the input if the skill handles it. Returns false if not.</summary>
    private bool Send(CtrlFlag requiredFlag, SkillInputType input)
    {
        if (_slot == null || OwnIndicator is not { } indicator || (BindSkill!.CtrlFlag & requiredFlag) == 0)
            return false;
        indicator.SendCommand(_slot.SlotIdx, input);
        SendInputCallback?.Invoke(input);
        return true;
    }

    private void Refresh()
    {
        var isAiming = Pressed && BindSkill is { } skill && skill.CurrentInputType != CastType.None;
        BackGround.Enabled = Pressed && NeedAxis && _pointer != null;
        ForeGround.SceneNode.SetActive(isAiming && BackGround.Enabled);
        ForeGround.AnchoredPosition = Pressed ? CurrentAxis * Radius : Vector2.Zero;
        if (isAiming)
            Indicators.AddIndicator(BindSkill!, CurrentAxis, autoSelect: !_isAimedWithMouse);
        else
            StopAiming();
    }

    private void StopAiming()
    {
        if (BindSkill != null && GameWorld.HasInstance)
            Indicators.RemoveIndicator(BindSkill);
    }
}
