namespace Skirmish.Battle;

/// <summary>One clip of a sequence record.</summary>
public class FunctionClipRes : KindRes<FunctionClip>
{
    /// <summary>Clips of the same priority play one after the other, those of different priorities side by side.</summary>
    [Range(0, int.MaxValue)] public int Priority;

    /// <summary>0 for clips that are always on.</summary>
    [Range(0, int.MaxValue)] public int Group;
    [Range(0, int.MaxValue)] public int StartTimeMs;
    [Range(0, int.MaxValue)] public int DurationMs;
}
