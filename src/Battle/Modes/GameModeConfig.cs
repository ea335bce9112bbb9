namespace Skirmish.Battle;

public class GameModeConfig
{
    public long KillScore = 100_000;
    public long AssistScore = 100_000;
    public long SkillChargeRatio = 1_000_000;
    public long SkillSwitchEnergyRatio;

    /// <summary>The buff of players in their spawn area (<see cref="BornPoint"/>).</summary>
    [ResId(typeof(BuffRes))] public uint BpBuffId;

    /// <summary>
    /// A buff for every player. Only the default options of the modes Defense, Hook and HitBack contain it. Maps with their own options have
    /// to list it there.
    /// </summary>
    [ResId(typeof(BuffRes))] public uint PlayerBuffId;
}
