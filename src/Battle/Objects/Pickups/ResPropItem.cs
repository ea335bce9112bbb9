namespace Skirmish.Battle;

public class ResPropItem
{
    public uint IconId;
    public FunctionRes[] Fns = [];
}
