namespace Skirmish.Battle;

/// <summary>One clip of a sequence record.</summary>
public class FunctionClipRes : KindRes<FunctionClip>
{
    public int Priority;
    public int Group;
    public int StartTimeMs;
    public int DurationMs;
}
