using System.Numerics;

namespace Skirmish.Battle;

/// <summary>
/// Learns from their arrival when the server's sequences are to be expected: a straight line through the last hundred samples,
/// and how far arrivals stray from it. Times are seconds since the battle was loaded.
/// </summary>
public sealed class SequenceTiming(int msPerSequence)
{
    private const int MaxSamples = 100;

    // A full window gets a sample for so much battle time, which makes it long enough to see a slow drift.
    private const int SampleIntervalMs = 500;

    // What is late by less is not missing yet.
    private const float Patience = 0.08f;
    private const float SpreadShare = 0.3f;

    // Whatever comes later than this comes from a server that stood still, and has gone on from there.
    private const float LongestDelay = 1;

    private readonly List<Vector2> _samples = new(MaxSamples);
    private int _skipped;
    private int _strayCount;
    private float _late;
    private float _early;

    /// <summary>When sequence 0 came, or would have come.</summary>
    public float StartTime { get; private set; }

    /// <summary>Real seconds between two sequences.</summary>
    public float Interval { get; private set; } = msPerSequence / 1000f;

    private float NominalInterval => msPerSequence / 1000f;

    /// <summary>How many sequences should have come by now.</summary>
    public int ExpectedCount(float now) =>
        (int)Math.Max(0, (now - StartTime - SpreadShare * (_late - _early) - Patience) / Interval);

    public void Add(int seq, float now)
    {
        if (_samples.Count > 0 && now - (StartTime + seq * Interval) > LongestDelay)
            Forget();
        AddSample(seq, now);
        var stray = now - (StartTime + seq * Interval);
        _strayCount = Math.Min(_strayCount + 1, MaxSamples);
        if (_strayCount == 1)
            return;

        var decay = (_strayCount - 1f) / _strayCount;
        _late = Math.Max(decay * _late, stray);
        _early = Math.Min(decay * _early, stray);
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

        // Datagrams may overtake each other.
        var place = _samples.FindLastIndex(sample => sample.X < seq) + 1;
        _samples.Insert(place, new(seq, now));
        if (_samples.Count < MaxSamples)
            (Interval, StartTime) = (NominalInterval, now - seq * NominalInterval);
        else
            Fit();
    }

    private void Forget()
    {
        _samples.Clear();
        (_skipped, _strayCount, _late, _early) = (0, 0, 0, 0);
    }

    private void Fit()
    {
        Fitting.Compute(_samples, out var interval, out var start);
        Interval = interval > 0 && float.IsFinite(interval) ? interval : NominalInterval;
        StartTime = start;
    }
}
