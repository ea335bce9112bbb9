namespace Skirmish.Battle;

/// <summary>The victim, the cause and the credited players of a death.</summary>
public struct BattlePlayerDeathInfo
{
    public BattlePlayer DeathPlayer;
    public DeathReason Reason;
    public Entity? Causer;
    public BattlePlayer? KillerPlayer;

    /// <summary>The victim's own list, not a copy.</summary>
    public List<BattlePlayer> Assistors;
}
