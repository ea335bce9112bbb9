namespace Skirmish.Client;

/// <content>Attack input.</content>
public sealed partial class BattleInput
{
    // Bit 0 is the trigger, the other bits are the packed aim.
    private uint _lastInputWeaponDir;
    private uint _lastSendWeaponDir;
    private float _lastWeaponSendTime;
    private float _lastWeaponResendTime;

    public void SetWeaponDir(bool active, Vector2d dir, bool udpateSend)
    {
        var packed = FrameCommandHelper.PackDirAxis(dir, CommandAttack.AnglePart, CommandAttack.AxisPart);
        _lastInputWeaponDir = 2 * packed + (active ? 1u : 0);
        if (udpateSend)
            UpdateSendWeaponInput();
    }

    private void UpdateWeaponInput()
    {
        if (GameStuff.HostPlayer?.CtrlEntity is not { Unit: { } unit, WeaponCtrl.CurrentWeapon: { } weapon })
        {
            _lastInputWeaponDir = 0;
            return;
        }
        if (!unit.IsAlive)
            ReadAttackStick(weapon, null);
        else if (UIBattle.HasInstance)
            ReadAttackStick(weapon, UIBattle.Instance.Weapon.AtkStick);
        UpdateSendWeaponInput();
    }

    // The aim is kept after the trigger is released, because some weapons fire on release. WeaponAxis, which the aim indicator
    // uses, is set only while the stick is held.
    private void ReadAttackStick(Weapon weapon, Joystick? stick)
    {
        var aim = stick ? WeaponIndicator.GetWeaponDirAxis(weapon, stick.CurrentAxis, stick.DragStarted) : Vector2.Zero;
        var held = stick is { Active: true };
        GameStuff.WeaponAxis = held ? aim : Vector2.Zero;
        SetWeaponDir(held, new(aim), udpateSend: false);
    }

    private void UpdateSendWeaponInput()
    {
        var resend = _lastInputWeaponDir == _lastSendWeaponDir;
        if (resend ? !NeedsRepeat() : Now - _lastWeaponSendTime < GetAimInterval())
            return;

        var command = FrameCommandHelper.CreateHostCommand<CommandAttack>();
        command.Active = (_lastInputWeaponDir & 1) != 0;
        command.Direction = FrameCommandHelper.UnpackDirAxis(
            _lastInputWeaponDir / 2, CommandAttack.AnglePart, CommandAttack.AxisPart);
        if (!FrameCommandHelper.Send(command))
            return;

        if (resend)
            _lastWeaponResendTime = Now;
        else
        {
            _lastSendWeaponDir = _lastInputWeaponDir;
            _lastWeaponSendTime = Now;
        }
    }

    private bool NeedsRepeat() =>
        GameStuff.HostPlayer is { IsUsingWeapon: true } && Now - Math.Max(_lastWeaponSendTime, _lastWeaponResendTime) > ResendDelay;

    /// <summary>
    /// Minimum seconds between the last command and a change of the aim: the smaller the change, the longer; 0 for changes of the trigger.
    /// </summary>
    private float GetAimInterval()
    {
        var (now, sent) = (_lastInputWeaponDir, _lastSendWeaponDir);
        if (!LimitsCommands || (now & 1) != (sent & 1))
            return 0;
        var angle = UnpackSteps(now).Angle - UnpackSteps(sent).Angle;
        var length = UnpackSteps(now).Length - UnpackSteps(sent).Length;
        var change = new Vector2((float)angle / CommandAttack.AnglePart, (float)length / CommandAttack.AxisPart).Length();
        return MinSendInterval + MaxExtraSendInterval * Math.Clamp(1 - 0.5f * change, 0, 1);
    }

    // Angle and length of the aim, in the steps of the packed format.
    private static (int Angle, int Length) UnpackSteps(uint weaponDir) =>
        ((int)(weaponDir / 2 % CommandAttack.AnglePart), (int)(weaponDir / 2 / CommandAttack.AnglePart));
}
