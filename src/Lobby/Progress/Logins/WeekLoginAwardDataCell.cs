namespace Skirmish.Lobby;

public enum eCLAwardState { IsGot, CanGet, NotEnough }

/// <summary>The login award for one day of a week.</summary>
/// <param name="days">Counted from 1.</param>
public sealed class WeekLoginAwardDataCell(uint days, Msg.Award award)
{
    public uint Days => days;
    public Msg.Award Awd => award;
    public eCLAwardState State { get; internal set; } = eCLAwardState.NotEnough;
}
