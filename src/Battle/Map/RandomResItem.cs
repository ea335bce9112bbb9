namespace Skirmish.Battle;

public class RandomResItem
{
    public string Path = "";
    public int Weight = 1;
}
