namespace Skirmish.Battle;

public class ScoreResInfo
{
    public uint ResId;
    public int Score;
}
