/*
 * Supplies the football texts for goals, own goals, the last minute and overtime. Each is looked
 * up anew on every read; the rest is inherited.
 */
namespace Skirmish.Client;

[ModeUI]
[GameMode(GameMode.Football)]
[ResourceConfig("UI/Battle/Mode/UIFootballModeInfo")]
public sealed class UIFootballModeInfo : UIBallModeInfo<UIFootballModeInfo, FootballModeConfig>
{
    protected override string GoalText => Texts.Get("BattleEvent_4_1");
    protected override string OwnGoalText => Texts.Get("BattleEvent_4_2");
    protected override string LastMinuteText => Texts.Get("BattleEvent_4_4");
    protected override string OverTimeText => Texts.Get("BattleEvent_4_5");
}
