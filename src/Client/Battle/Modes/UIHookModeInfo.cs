namespace Skirmish.Client;

/// <summary>Who has fished how much, and who is about to win with it.</summary>
[ModeUI]
[GameMode(GameMode.Hook)]
[ResourceConfig("UI/Battle/Mode/UIHookModeInfo")]
public sealed class UIHookModeInfo : UICrystalRaceInfo<UIHookModeInfo, HookModeConfig>
{
    protected override string OwnCountDownText => Texts.Get("BattleEvent_11_1_1");
    protected override string EnemyCountDownText => Texts.Get("BattleEvent_11_1_2");
}
