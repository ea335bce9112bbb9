/*
 * Supplies the rugby texts for goals, own goals, the last minute and overtime. The inherited ball
 * panel decides when each one is shown.
 */
namespace Skirmish.Client;

[ModeUI]
[GameMode(GameMode.Rugby)]
[ResourceConfig("UI/Battle/Mode/UIRugbyModeInfo")]
public sealed class UIRugbyModeInfo : UIBallModeInfo<UIRugbyModeInfo, RugbyModeConfig>
{
    protected override string GoalText => Texts.Get("BattleEvent_7_1");
    protected override string OwnGoalText => Texts.Get("BattleEvent_7_2");
    protected override string LastMinuteText => Texts.Get("BattleEvent_7_3");
    protected override string OverTimeText => Texts.Get("BattleEvent_7_4");
}
