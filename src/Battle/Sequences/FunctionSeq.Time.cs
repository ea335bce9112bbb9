namespace Skirmish.Battle;

/// <content>Sequence time: simulated time that can be stretched and jumped in.</content>
public partial class FunctionSeq
{
    private int _timeScaleBase;

    /// <summary>Simulated milliseconds since the start.</summary>
    public int CurrentRealTimeMs { get; private set; }

    /// <summary>What clips go by.</summary>
    public int CurrentLogicTimeMs => _timeScaleBase + Scaled(TimeScale);
    public long TimeScale { get; private set; }

    /// <summary>The sequence goes on from its present time at another speed.</summary>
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
