namespace Skirmish.Battle;

public class TwoWayEscortModeConfig : GameModeConfig
{
    public long StayTimeScore;
    public long FightKillScore;
    public int KeyTimeSec = 60;
    public int DropPropCnt = 8;
}
