namespace Skirmish.Battle;

/// <summary>The initial delay of a single map entity's switch.</summary>
public class DynComStateSwitch : DynMeta
{
    public int DelayMs;
}
