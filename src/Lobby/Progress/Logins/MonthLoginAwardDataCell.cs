namespace Skirmish.Lobby;

/// <summary>The login award for one day of a month.</summary>
/// <param name="days">Counted from 1.</param>
public sealed class MonthLoginAwardDataCell(uint days, Msg.MonthLoginAward row)
{
    public readonly Signal StateChgDlg = new();

    public uint Days => days;
    public Msg.Award Awd => row.Award;

    /// <summary>Also states which players get the award more than once.</summary>
    public Msg.MonthLoginAward Base => row;

    public eCLAwardState State
    {
        get;
        internal set
        {
            if (field == value)
                return;
            field = value;
            StateChgDlg.Raise();
        }
    } = eCLAwardState.NotEnough;
}
