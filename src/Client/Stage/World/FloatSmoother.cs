namespace Skirmish.Client;

/// <summary>Interpolates a value between two simulation frames.</summary>
public struct FloatSmoother
{
    private int _frame;
    private float _lastValue;
    private float _newValue;

    public readonly float FinalValue => _newValue;

    public void Init(int frame, float val)
    {
        _frame = frame;
        _lastValue = _newValue = val;
    }

    public void Refresh(int frame, float val)
    {
        if (frame != _frame)
            _lastValue = _newValue;
        _newValue = val;
        _frame = frame;
    }

    public readonly float GetLerpValue(int frame, float t) => frame == _frame ? float.Lerp(_lastValue, _newValue, t) : _newValue;

    /// <summary>Interpolates an angle in degrees, in the shorter direction.</summary>
    public readonly float GetLerpAngleValue(int frame, float t) =>
        frame == _frame ? _lastValue + MathF.IEEERemainder(_newValue - _lastValue, 360) * Math.Clamp(t, 0, 1) : _newValue;
}
