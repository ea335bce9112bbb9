namespace Skirmish.Client;

/// <summary>The health of both sides' present bosses.</summary>
[ModeUI]
[GameMode(GameMode.KillBoss)]
[ResourceConfig("UI/Battle/Mode/UIKillBossModeInfo")]
public sealed class UIKillBossModeInfo : UICampHealthInfo<UIKillBossModeInfo, KillBossModeContext>
{
    protected override ComGameUnit? GetUnit(KillBossModeContext mode, uint camp) => mode.GetBossInfo(camp).Unit.Value;

    // What is left is what players read; the whole only tells how much that is.
    protected override string Describe(long health, long maxHealth) => $"{health}<size=9>/{maxHealth}</size>";
}
