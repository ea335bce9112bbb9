namespace Skirmish.Battle;

public class FlagModeConfig : GoalModeConfig
{
    public long FlagKillScore = 7_000_000;
    public long FlagReturnScore = 7_000_000;
    public long FlagDeliverScore = 20_000_000;
}
