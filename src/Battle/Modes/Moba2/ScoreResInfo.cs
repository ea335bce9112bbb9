namespace Skirmish.Battle;

public class ScoreResInfo
{
    [ResId(typeof(EntityRes))] public uint ResId;
    public int Score;
}
