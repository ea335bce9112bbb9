namespace Skirmish.Client;

/// <summary>The health of each side's current boss.</summary>
[ModeUI]
[GameMode(GameMode.KillBoss)]
[ResourceConfig("UI/Battle/Mode/UIKillBossModeInfo")]
public sealed class UIKillBossModeInfo : UICampHealthInfo<UIKillBossModeInfo, KillBossModeContext>
{
    protected override ComGameUnit? GetUnit(KillBossModeContext mode, uint camp) => mode.GetBossInfo(camp).Unit.Value;

    // The maximum has a smaller font, because players mostly need the current value.
    protected override string Describe(long health, long maxHealth) => $"{health}<size=9>/{maxHealth}</size>";
}
