namespace Skirmish.Battle;

public class FunctionClipGroupRes
{
    public int Id;

    /// <summary>True if the group is enabled when the sequence starts.</summary>
    public bool State;
}
