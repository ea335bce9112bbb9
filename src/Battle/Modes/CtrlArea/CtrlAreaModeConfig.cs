/*
 * Holds the score, prop drop and bot settings that CtrlAreaModeContext reads.
 */
namespace Skirmish.Battle;

public class CtrlAreaModeConfig : GameModeConfig
{
    public long FightTimeScore = 40_000;
    public long FightKillScore = 700_000;
    public int KeyTimeSec = 60;
    public int DropPropCnt = 8;
    public long Ai_OccupyPower = 100_000;
}
