namespace Skirmish.Battle;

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
