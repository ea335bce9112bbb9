namespace Skirmish.Lobby;

public enum eCLAwardState { IsGot, CanGet, NotEnough }

/// <summary>What one day of a week brings.</summary>
/// <param name="days">Counted from 1.</param>
public sealed class WeekLoginAwardDataCell(uint days, Msg.Award award)
{
    public uint Days => days;
    public Msg.Award Awd => award;
    public eCLAwardState State { get; internal set; } = eCLAwardState.NotEnough;
}
