namespace Skirmish.Client;

/// <summary>The score of each side, and the countdown of the side that is about to win.</summary>
[ModeUI]
[GameMode(GameMode.Hook)]
[ResourceConfig("UI/Battle/Mode/UIHookModeInfo")]
public sealed class UIHookModeInfo : UICrystalRaceInfo<UIHookModeInfo, HookModeConfig>
{
    protected override string OwnCountDownText => Texts.Get("BattleEvent_11_1_1");
    protected override string EnemyCountDownText => Texts.Get("BattleEvent_11_1_2");
}
