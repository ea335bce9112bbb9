using System.Collections;

namespace Skirmish.Client;

/// <summary>A wheel that is spun with the button or by dragging. It stops with the winning field at the pointer.</summary>
public sealed class WheelPanel : Component, IDragged
{
    private const float FullTurn = 360;

    // Degrees per second.
    private const float CruiseSpeed = 540;
    private const float SpeedUpSeconds = 0.6f;
    private const float MinSpinSeconds = 1.5f;

    private const float StopSeconds = 3.2f;
    private const int StopTurns = 3;

    // Minimum drag in degrees that starts a spin.
    private const float MinDragDegrees = 25;

    public SceneNode WheelToRotate;
    public Image ImgWheel;
    public RowList Fields;
    public SceneNode PointerTrans;
    public Button BtnStart;

    private Func<bool> _mayStart;
    private Action? _onStopped;
    private int? _target;
    private bool _isStopping;
    private int _currentField;
    private float _draggedDegrees;

    public bool IsSpinning { get; private set; }

    private float FieldAngle => FullTurn / LotteryRules.WheelFields;

    /// <param name="id">Each wheel can have its own picture.</param>
    public void Init(uint id, IEnumerable<Msg.AwardPoolItem?> fields, Func<bool> mayStart)
    {
        ImgWheel.Sprite = EventPictures.Get($"wheel_{id}", "Lobby/wheel");
        _mayStart = mayStart;
        var index = 0;
        Fields.Fill(fields, (WheelLotteryItem item, Msg.AwardPoolItem? field) =>
            item.Init(index++, -FieldAngle, field?.Awards.FirstOrDefault()));
    }

    [Control]
    public void StartSpin()
    {
        if (IsSpinning)
            return;
        _isStopping = false;
        if (!_mayStart())
            return;
        IsSpinning = true;
        BtnStart.Interactable = false;
        StartRoutine(Spin());
    }

    /// <param name="target">Index of the winning field. Null if nothing was won: the wheel then just stops.</param>
    public void StopSpin(int? target, Action onStopped) => (_target, _isStopping, _onStopped) = (target, true, onStopped);

    void IDragged.OnDragBegin(Pointer pointer) => _draggedDegrees = 0;

    void IDragged.OnDrag(Pointer pointer)
    {
        if (IsSpinning)
            return;
        var (previousAngle, currentAngle) = (AngleOf(pointer.Position - pointer.Delta), AngleOf(pointer.Position));
        var rotation = MathF.IEEERemainder(currentAngle - previousAngle, FullTurn);
        _draggedDegrees += rotation;
        SetAngle(WheelToRotate.LocalAngle + rotation);
    }

    // The wheel can only be spun clockwise.
    void IDragged.OnDragEnd(Pointer pointer)
    {
        if (_draggedDegrees < -MinDragDegrees)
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
        for (var time = 0f; !_isStopping || time < MinSpinSeconds; time += Clock.DeltaTime)
        {
            SetAngle(WheelToRotate.LocalAngle - Clock.DeltaTime * Math.Min(1, time / SpeedUpSeconds) * CruiseSpeed);
            yield return null;
        }

        var start = WheelToRotate.LocalAngle % FullTurn;
        var end = (_target ?? _currentField) * FieldAngle - StopTurns * FullTurn;
        for (var time = 0f; time < StopSeconds; time += Clock.DeltaTime)
        {
            SetAngle(float.Lerp(start, end, Ease.OutCubic.At(time / StopSeconds)));
            yield return null;
        }
        SetAngle(end);
        yield return Wait.Seconds(0.5f);
        IsSpinning = false;
        BtnStart.Interactable = true;
        _onStopped?.Invoke();
    }

    // Each field that passes the pointer plays a click and moves the pointer.
    private void SetAngle(float angle)
    {
        WheelToRotate.LocalAngle = angle;
        var degrees = ((angle + FieldAngle / 2) % FullTurn + FullTurn) % FullTurn;
        var field = (int)(degrees / FieldAngle);
        if (field == _currentField)
            return;
        _currentField = field;
        AudioManager.Instance.PlaySound("AbRes/Audio/UI/click");
        Tween.Kill(PointerTrans);
        PointerTrans.LocalAngle = 18;
        PointerTrans.TurnTo(0, 0.2f);
    }
}
