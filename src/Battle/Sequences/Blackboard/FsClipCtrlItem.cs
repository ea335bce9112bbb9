namespace Skirmish.Battle;

/// <summary>A command for a running sequence.</summary>
public struct FsClipCtrlItem
{
    public FsClipCtrlType Type;
    public int GroupId;

    public readonly void Exec(FunctionClip clip)
    {
        var sequence = clip.Sequnece;
        switch (Type)
        {
            case FsClipCtrlType.StopFunctionSeq:
                sequence.Stop();
                break;
            case FsClipCtrlType.EnableClips:
                sequence.SetGroupState(GroupId, true);
                break;
            case FsClipCtrlType.DisableClips:
                sequence.SetGroupState(GroupId, false);
                break;
            case FsClipCtrlType.TriggerClips:
                sequence.TriggerClip(GroupId);
                break;
            case FsClipCtrlType.TimeToClipStart:
                SetTime(sequence, clip.Res.StartTimeMs);
                break;
            case FsClipCtrlType.TimeToClipEnd:
                SetTime(sequence, clip.Res.StartTimeMs + clip.DurationMs);
                break;
            case FsClipCtrlType.TimeToSequenceStart:
                SetTime(sequence, 0);
                break;
        }
    }

    private static void SetTime(FunctionSeq sequence, int timeMs) => sequence.ModifyTime(timeMs - sequence.CurrentLogicTimeMs);
}

public enum FsClipCtrlType
{
    StopFunctionSeq,
    EnableClips,
    DisableClips,
    TriggerClips,
    TimeToClipStart,
    TimeToClipEnd,
    TimeToSequenceStart,
}
