using System.Collections;

namespace Skirmish.Client;

/// <summary>A wheel that is spun with the button or by dragging. It stops with the winning segment at the pointer.</summary>
public sealed class WheelPanel : Component, IDragged
{
    private const float Full = 360;

    // Degrees per second.
    private const float CruiseSpeed = 540;
    private const float SpeedUpTime = 0.6f;
    private const float LeastTime = 1.5f;

    private const float StopTime = 3.2f;
    private const int StopTurns = 3;

    // Minimum drag in degrees that starts a spin.
    private const float LeastFlick = 25;

    public SceneNode WheelToRotate;
    public RowList Fields;
    public SceneNode PointerTrans;
    public Button BtnStart;

    private Func<bool> _mayStart;
    private Action? _stopped;
    private int? _target;
    private bool _isEnd;
    private int _passed;
    private float _dragged;

    public bool IsSpinning { get; private set; }

    private float FieldAngle => Full / WheelLotteryMgr.AwardNum;

    public void Init(IEnumerable<Msg.AwardPoolItem?> fields, Func<bool> mayStart)
    {
        _mayStart = mayStart;
        var place = 0;
        Fields.Fill(fields, (WheelLotteryItem item, Msg.AwardPoolItem? field) => item.Init(place++, -FieldAngle, field?.Awards.FirstOrDefault()));
    }

    [Control]
    public void StartSpin()
    {
        if (IsSpinning)
            return;
        _isEnd = false;
        if (!_mayStart())
            return;
        IsSpinning = true;
        BtnStart.Interactable = false;
        StartRoutine(Spin());
    }

    /// <param name="target">Index of the winning segment. Null if nothing was won: the wheel then just stops.</param>
    public void StopSpin(int? target, Action stopped) => (_target, _isEnd, _stopped) = (target, true, stopped);

    void IDragged.OnDragBegin(Pointer pointer) => _dragged = 0;

    void IDragged.OnDrag(Pointer pointer)
    {
        if (IsSpinning)
            return;
        var (before, now) = (AngleOf(pointer.Position - pointer.Delta), AngleOf(pointer.Position));
        var turn = MathF.IEEERemainder(now - before, Full);
        _dragged += turn;
        Turn(WheelToRotate.LocalAngle + turn);
    }

    // The wheel can only be spun clockwise.
    void IDragged.OnDragEnd(Pointer pointer)
    {
        if (_dragged < -LeastFlick)
            StartSpin();
        else if (!IsSpinning)
            UIPopupTips.ShowLocalized("WheelLottery_Drag");
    }

    private float AngleOf(Vector2 point)
    {
        var centre = Canvas.ScreenCamera.WorldToScreen(WheelToRotate.Position);
        return float.RadiansToDegrees(MathF.Atan2(point.Y - centre.Y, point.X - centre.X));
    }

    private IEnumerator Spin()
    {
        for (var time = 0f; !_isEnd || time < LeastTime; time += Clock.Step)
        {
            Turn(WheelToRotate.LocalAngle - Clock.Step * Math.Min(1, time / SpeedUpTime) * CruiseSpeed);
            yield return null;
        }

        var start = WheelToRotate.LocalAngle % Full;
        var end = (_target ?? _passed) * FieldAngle - StopTurns * Full;
        for (var time = 0f; time < StopTime; time += Clock.Step)
        {
            Turn(float.Lerp(start, end, Ease.OutCubic.At(time / StopTime)));
            yield return null;
        }
        Turn(end);
        yield return Wait.Seconds(0.5f);
        IsSpinning = false;
        BtnStart.Interactable = true;
        _stopped?.Invoke();
    }

    // Each segment that passes the pointer plays a click and moves the pointer.
    private void Turn(float angle)
    {
        WheelToRotate.LocalAngle = angle;
        var passed = ((angle + FieldAngle / 2) % Full + Full) % Full;
        var field = (int)(passed / FieldAngle);
        if (field == _passed)
            return;
        _passed = field;
        AudioManager.Instance.PlaySound("AbRes/Audio/UI/click");
        Tween.Kill(PointerTrans);
        PointerTrans.LocalAngle = 18;
        PointerTrans.TurnTo(0, 0.2f);
    }
}
