namespace Skirmish.Battle;

public class FunctionClipGroupRes
{
    public int Id;
    public bool State;
}
