namespace Skirmish.Screens;

/// <content>Recording voice messages.</content>
public sealed partial class VoiceManager
{
    private VoiceGain _gain;
    private SoundClip? _recording;
    private double _finishTime;
    private uint _recordId;
    private int _encodedChunks;

    public delegate void ChunkCallback(uint voiceId, int index, ReadOnlySpan<byte> packet);

    /// <summary>Called for each packet during the recording.</summary>
    public ChunkCallback? ChunkRecordCallback { get; set; }

    /// <summary>Called with the id of the recording and the number of its packets.</summary>
    public Action<uint, int>? FinishRecordCallback { get; set; }

    public bool IsRecording => _recording != null;

    /// <summary>From 0 to 1.</summary>
    public float RecordingProgress => _recording == null ? 0 : (float)Microphone.Position / _recording.Samples.Length;

    /// <summary>Does nothing if there is no microphone, or if it is already in use.</summary>
    public void StartRecord()
    {
        if (IsRecording || Microphone.IsRecording || Microphone.DeviceCount == 0)
            return;
        if (Microphone.Start(RecordTime, SampleFreq) is { } clip)
            Record(clip);
    }

    /// <param name="delay">
    /// Seconds to continue recording, because players often release the button before they have finished speaking.
    /// </param>
    public void StopRecord(float delay)
    {
        _finishTime = Math.Min(_finishTime, Clock.RealTime + delay);
        if (IsRecording && delay <= 0)
            FinishRecord();
    }

    /// <summary>Starts with a clip that the microphone is filling, or that is already complete.</summary>
    public void Record(SoundClip clip)
    {
        _recording = clip;
        _gain = new(Cfg);
        _encodedChunks = 0;
        _finishTime = Clock.RealTime + RecordTime;
        _recordId++;
    }

    private void UpdateRecording()
    {
        if (_recording == null)
            return;

        // If the microphone has stopped, the clip is complete.
        var isRunning = Microphone.IsRecording;
        var available = isRunning ? Microphone.Position : _recording.Samples.Length;
        while (available >= (_encodedChunks + 1) * ChunkLength)
            EncodeChunk(_recording);
        if (!isRunning || Clock.RealTime >= _finishTime)
            FinishRecord();
    }

    private void FinishRecord()
    {
        Microphone.End();
        _recording = null;
        FinishRecordCallback?.Invoke(_recordId, _encodedChunks);
    }

    private void EncodeChunk(SoundClip clip)
    {
        var index = _encodedChunks++;
        clip.Samples.AsSpan(index * ChunkLength, ChunkLength).CopyTo(_samples);
        _gain.Apply(_samples);
        var length = _encoder.Encode(_samples, ChunkLength, _packet, _packet.Length);
        if (length > 0)
            ChunkRecordCallback?.Invoke(_recordId, index, _packet.AsSpan(0, length));
    }
}
