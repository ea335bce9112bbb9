namespace Skirmish.Battle;

/// <content>The time of the sequence, which can be scaled and changed.</content>
public partial class FunctionSeq
{
    private int _timeScaleBase;

    /// <summary>Battle time in milliseconds since the start.</summary>
    public int CurrentRealTimeMs { get; private set; }

    /// <summary>The time that clips use.</summary>
    public int CurrentLogicTimeMs => _timeScaleBase + Scaled(TimeScale);
    public long TimeScale { get; private set; }

    /// <summary>Changes the speed from now on, without changing the current time.</summary>
    public void SetTimeScale(long scale)
    {
        _timeScaleBase += Scaled(TimeScale) - Scaled(scale);
        TimeScale = scale;
    }

    public void ModifyTime(int deltaMs) => _timeScaleBase += deltaMs;

    private int Scaled(long scale) => (int)FixedMath.FixMul(CurrentRealTimeMs, scale);

    private void ResetTime()
    {
        TimeScale = FixedMath.One;
        CurrentRealTimeMs = 0;
        _timeScaleBase = 0;
    }
}
