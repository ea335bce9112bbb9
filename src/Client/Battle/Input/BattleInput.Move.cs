namespace Skirmish.Client;

/// <content>Movement input.</content>
public sealed partial class BattleInput
{
    private const float ForceResendDelay = 2;

    // Degrees. Turns up to the first angle have the longest interval, turns from the second angle on the shortest.
    private const float SendAngeThresh1 = 10;
    private const float SendAngeThresh2 = 60;

    // Stick input below this length is ignored, because a resting finger is never exactly centered.
    private const float MinAxis = 0.05f;

    // Packed directions; 0 stands for no movement.
    private uint _lastValidInputMoveDir;
    private uint _lastInputMoveDir;
    private uint _lastSendMoveDir;
    private float _lastMoveSendTime;
    private float _lastMoveResendTime;

    /// <summary>The last direction in which the player moved. Zero if they have not moved yet.</summary>
    public Vector2d CurrentValidMoveDir => FrameCommandHelper.UnpackDir(_lastValidInputMoveDir, CommandMove.AnglePart);

    private Vector2d InputDir => FrameCommandHelper.UnpackDir(_lastInputMoveDir, CommandMove.AnglePart);

    public void SetMoveDirection(Vector2d dir)
    {
        _lastInputMoveDir = FrameCommandHelper.PackDir(dir, CommandMove.AnglePart);
        if (_lastInputMoveDir != 0)
            _lastValidInputMoveDir = _lastInputMoveDir;
    }

    private void UpdateMoveInput()
    {
        if (GameStuff.HostPlayer?.CtrlEntity?.Movable == null)
        {
            _lastInputMoveDir = 0;
            return;
        }
        if (UIBattle.HasInstance)
            ReadMoveStick(UIBattle.Instance.Move.MoveStick);
        UpdateSendMove(GameStuff.HostPlayer);

        // Predict turns at once, also those that are sent later or taken back before. The next command carries the predicted position.
        // A start that could not be sent is not predicted, because the battle stands still without a connection.
        if (_lastInputMoveDir == 0 || _lastSendMoveDir != 0)
            GameWorld.Instance.HostEntityPrePerformer.PreProcessMove(InputDir);
    }

    private void ReadMoveStick(Joystick stick)
    {
        if (!UIBattle.IsVisable || !stick.Active)
        {
            GameStuff.MoveAxis = Vector2.Zero;
            SetMoveDirection(Vector2d.Zero);
        }
        else if (stick.CurrentAxis.Length() > MinAxis)
        {
            GameStuff.MoveAxis = stick.ValidAxis;
            SetMoveDirection(new(stick.ValidAxis));
        }
    }

    private void UpdateSendMove(BattlePlayer player)
    {
        if (_lastInputMoveDir != _lastSendMoveDir)
        {
            if (Now - _lastMoveSendTime >= GetTurnInterval())
                SendMoveCommand(resend: false);
            return;
        }

        var elapsed = Now - Math.Max(_lastMoveSendTime, _lastMoveResendTime);
        if ((_lastInputMoveDir != 0 && elapsed > ForceResendDelay) || (elapsed > ResendDelay && !HasMoveEffect(player)))
            SendMoveCommand(resend: true);
    }

    // Others may push a standing fighter, and a command to stop that arrives after a charge leads the fighter back. The player's own screen
    // shows neither, so another command must follow.
    private bool HasMoveEffect(BattlePlayer player) =>
        FrameCommandHelper.PackDir(player.MoveDirection, CommandMove.AnglePart) == _lastInputMoveDir
        && (_lastInputMoveDir != 0 || !GameWorld.Instance.HostEntityPrePerformer.IsElsewhere);

    /// <summary>Minimum seconds between the last command and a change of direction; 0 for starting and stopping.</summary>
    private float GetTurnInterval()
    {
        if (!LimitsCommands || _lastInputMoveDir == 0 || _lastSendMoveDir == 0)
            return 0;
        var angle = Math.Abs((int)_lastSendMoveDir - (int)_lastInputMoveDir) * 360f / CommandMove.AnglePart;
        var delayFactor = (SendAngeThresh2 - angle) / (SendAngeThresh2 - SendAngeThresh1);
        return MinSendInterval + MaxExtraSendInterval * Math.Clamp(delayFactor, 0, 1);
    }

    /// <summary>Also called when the prediction was corrected, because the command carries the new position.</summary>
    public void SendMoveCommand(bool resend)
    {
        var command = FrameCommandHelper.CreateHostCommand<CommandMove>();
        command.Dir = InputDir;
        var predicted = GameWorld.Instance.HostEntityPrePerformer;
        if (predicted.IsValid)
        {
            command.Pos = predicted.Pos;
            command.SendFrame = GameStuff.FrameSynchr!.CurrentFrame;
        }
        if (!FrameCommandHelper.Send(command))
            return;

        if (resend)
            _lastMoveResendTime = Now;
        else
        {
            _lastSendMoveDir = _lastInputMoveDir;
            _lastMoveSendTime = Now;
        }
    }
}
