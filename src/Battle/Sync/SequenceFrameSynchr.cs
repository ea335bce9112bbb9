namespace Skirmish.Battle;

/// <summary>
/// A battle whose commands come in numbered sequences. Each sequence holds the commands of one interval, and runs in the first frame that
/// ends at or after the end of that interval.
/// </summary>
public abstract class SequenceFrameSynchr : BaseFrameSynchr
{
    private const int DefaultIntervalMs = 100;

    protected int MsPerSequence { get; private set; } = DefaultIntervalMs;

    /// <summary>The last sequence that has run. -1 before the first.</summary>
    public int CurrentSequence => FrameLastSeq(CurrentFrame);

    public int FrameFirstSeq(int frame) => SequencesUntil(frame - 1);
    public int FrameLastSeq(int frame) => SequencesUntil(frame) - 1;
    public int FrameSeqCount(int frame) => SequencesUntil(frame) - SequencesUntil(frame - 1);
    public int SeqToFrame(int seq) => (MsPerFrame + MsPerSequence * (seq + 1) - 1) / MsPerFrame;

    protected override void OnInitialize() =>
        MsPerSequence = Context.CreateInfo.SequenceInterval is > 0 and var interval ? interval : DefaultIntervalMs;

    /// <summary>The number of sequences that end no later than the frame.</summary>
    protected int SequencesUntil(int frame) => MsPerFrame * frame / MsPerSequence;
}
