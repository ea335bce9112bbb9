namespace Skirmish.Battle;

/// <summary>How long one placed entity waits before its component is switched for the first time.</summary>
public class DynComStateSwitch : DynMeta
{
    public int DelayMs;
}
