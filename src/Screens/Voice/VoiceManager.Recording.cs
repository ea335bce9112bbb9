namespace Skirmish.Screens;

/// <content>What the player says.</content>
public sealed partial class VoiceManager
{
    private VoiceGain _gain;
    private SoundClip? _recording;
    private double _finishTime;
    private uint _recordId;
    private int _chunksTaken;

    public delegate void ChunkCallback(uint voiceId, int index, ReadOnlySpan<byte> packet);

    /// <summary>Each piece as soon as it is spoken.</summary>
    public ChunkCallback? ChunkRecordCallback { get; set; }

    /// <summary>The recording's number, and how many pieces it had.</summary>
    public Action<uint, int>? FinishRecordCallback { get; set; }

    public bool IsRecording => _recording != null;

    /// <summary>From 0 to 1.</summary>
    public float RecordingProgress => _recording == null ? 0 : (float)Microphone.Position / _recording.Samples.Length;

    /// <summary>Does nothing without a microphone, or while somebody uses it.</summary>
    public void StartRecord()
    {
        if (IsRecording || Microphone.IsRecording || Microphone.DeviceCount == 0)
            return;
        if (Microphone.Start(RecordTime, SampleFreq) is { } clip)
            Record(clip);
    }

    /// <param name="delay">Seconds that are still recorded: most let go before they have finished the word.</param>
    public void StopRecord(float delay)
    {
        _finishTime = Math.Min(_finishTime, Clock.RealTime + delay);
        if (IsRecording && delay <= 0)
            FinishRecord();
    }

    /// <summary>What the microphone fills, or is full already.</summary>
    public void Record(SoundClip clip)
    {
        _recording = clip;
        _gain = new(Cfg);
        _chunksTaken = 0;
        _finishTime = Clock.RealTime + RecordTime;
        _recordId++;
    }

    private void UpdateRecording()
    {
        if (_recording == null)
            return;

        // A microphone that has stopped by itself has filled the clip.
        var isRunning = Microphone.IsRecording;
        var available = isRunning ? Microphone.Position : _recording.Samples.Length;
        while (available >= (_chunksTaken + 1) * ChunkLength)
            TakeChunk(_recording);
        if (!isRunning || Clock.RealTime >= _finishTime)
            FinishRecord();
    }

    private void FinishRecord()
    {
        Microphone.End();
        _recording = null;
        FinishRecordCallback?.Invoke(_recordId, _chunksTaken);
    }

    private void TakeChunk(SoundClip clip)
    {
        var index = _chunksTaken++;
        clip.Samples.AsSpan(index * ChunkLength, ChunkLength).CopyTo(_samples);
        _gain.Apply(_samples);
        var length = _encoder.Encode(_samples, ChunkLength, _packet, _packet.Length);
        if (length > 0)
            ChunkRecordCallback?.Invoke(_recordId, index, _packet.AsSpan(0, length));
    }
}
