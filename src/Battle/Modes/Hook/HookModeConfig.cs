/*
 * Extends the crystal race settings with the hook's entity and the score weights.
 */
namespace Skirmish.Battle;

public class HookModeConfig : CrystalRaceConfig
{
    [ResId(typeof(EntityRes))] public uint HookResId;
    public long HookEnemyScore = 100_000;
    public long HookScoreScore = 300_000;
    public long FinalScore = 500_000;
}
