namespace Skirmish.Battle;

/// <summary>A player who waits to revive.</summary>
public sealed class PlayerReviveInfoInfo
{
    public uint PlayerId;
    public long ReviveTimeMs;
}
