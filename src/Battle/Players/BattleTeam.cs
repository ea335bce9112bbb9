namespace Skirmish.Battle;

/// <summary>The players of one camp.</summary>
public class BattleTeam(uint campId)
{
    public uint CampId { get; } = campId;
    public List<BattlePlayer> PlayerList { get; } = [];

    /// <summary>An estimate of the team's strength, updated by the bot supervisor.</summary>
    public long WinPower { get; set; }
}
