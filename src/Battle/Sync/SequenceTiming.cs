using System.Numerics;

namespace Skirmish.Battle;

/// <summary>
/// Estimates when the server's sequences (numbered packages of commands) arrive, by a linear regression over the last hundred samples, and
/// measures their jitter. Times are in seconds since the battle was loaded.
/// </summary>
public sealed class SequenceTiming(int msPerSequence)
{
    private const int MaxSamples = 100;

    // The interval between samples once the list is full. The samples then span enough time to detect slow clock drift.
    private const int SampleIntervalMs = 500;

    // Seconds after the expected time from which a sequence counts as missing.
    private const float ToleranceSeconds = 0.08f;
    private const float JitterFactor = 0.3f;

    // After a longer delay the server has probably paused, so the estimate starts again.
    private const float MaxDelaySeconds = 1;

    private readonly List<Vector2> _samples = new(MaxSamples);
    private int _skipped;
    private int _deviationCount;
    private float _maxDelay;
    private float _minDelay;

    /// <summary>The estimated arrival time of sequence 0.</summary>
    public float StartTime { get; private set; }

    /// <summary>The estimated interval between two sequences in seconds.</summary>
    public float Interval { get; private set; } = msPerSequence / 1000f;

    private float NominalInterval => msPerSequence / 1000f;

    /// <summary>The number of sequences that should have arrived by now.</summary>
    public int ExpectedCount(float now) =>
        (int)Math.Max(0, (now - StartTime - JitterFactor * (_maxDelay - _minDelay) - ToleranceSeconds) / Interval);

    public void Add(int seq, float now)
    {
        if (_samples.Count > 0 && now - (StartTime + seq * Interval) > MaxDelaySeconds)
            Reset();
        AddSample(seq, now);
        var deviation = now - (StartTime + seq * Interval);
        _deviationCount = Math.Min(_deviationCount + 1, MaxSamples);
        if (_deviationCount == 1)
            return;

        var decay = (_deviationCount - 1f) / _deviationCount;
        _maxDelay = Math.Max(decay * _maxDelay, deviation);
        _minDelay = Math.Min(decay * _minDelay, deviation);
    }

    private void AddSample(int seq, float now)
    {
        if (_samples.Count == MaxSamples)
        {
            if (++_skipped < SampleIntervalMs / msPerSequence)
                return;

            _samples.RemoveAt(0);
            _skipped = 0;
        }

        // Datagrams may arrive out of order.
        var index = _samples.FindLastIndex(sample => sample.X < seq) + 1;
        _samples.Insert(index, new(seq, now));
        if (_samples.Count < MaxSamples)
            (Interval, StartTime) = (NominalInterval, now - seq * NominalInterval);
        else
            Fit();
    }

    private void Reset()
    {
        _samples.Clear();
        (_skipped, _deviationCount, _maxDelay, _minDelay) = (0, 0, 0, 0);
    }

    private void Fit()
    {
        Fitting.Compute(_samples, out var interval, out var start);
        Interval = interval > 0 && float.IsFinite(interval) ? interval : NominalInterval;
        StartTime = start;
    }
}
