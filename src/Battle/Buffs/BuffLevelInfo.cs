namespace Skirmish.Battle;

public class BuffLevelInfo
{
    public int LifeTimeMs = 1000;
    public BuffActionRes[] Res = [];
}
