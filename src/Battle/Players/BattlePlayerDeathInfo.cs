namespace Skirmish.Battle;

/// <summary>Who died how, and who is credited.</summary>
public struct BattlePlayerDeathInfo
{
    public BattlePlayer DeathPlayer;
    public DeathReason Reason;
    public Entity? Causer;
    public BattlePlayer? KillerPlayer;

    /// <summary>The victim's own list, not a copy.</summary>
    public List<BattlePlayer> Assistors;
}
