/*
 * Settings for the bosses: their resources in order of appearance, and the delay between them.
 */
namespace Skirmish.Battle;

public class KillBossModeConfig : GameModeConfig
{
    [ResId(typeof(EntityRes))] public uint[] BossResId = [];
    public int BossGenItvlMs = 3000;
}
