namespace Skirmish.Battle;

public class KillBossModeConfig : GameModeConfig
{
    public uint[] BossResId = [];
    public int BossGenItvlMs = 3000;
}
