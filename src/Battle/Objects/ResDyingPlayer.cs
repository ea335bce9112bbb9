namespace Skirmish.Battle;

public class ResDyingPlayer
{
    public uint SaveTimeMs = 3000;
    public long ReviveHpRatio = 1_000_000;
    public bool ReviveDestroy = true;
}
