namespace Skirmish.Battle;

/// <summary>A clip in the record of a sequence.</summary>
public class FunctionClipRes : KindRes<FunctionClip>
{
    /// <summary>Clips with the same priority run one after another. Clips with different priorities run in parallel.</summary>
    [Range(0, int.MaxValue)] public int Priority;

    /// <summary>0 for clips that are always enabled.</summary>
    [Range(0, int.MaxValue)] public int Group;
    [Range(0, int.MaxValue)] public int StartTimeMs;
    [Range(0, int.MaxValue)] public int DurationMs;
}
