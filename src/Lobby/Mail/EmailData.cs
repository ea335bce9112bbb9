namespace Skirmish.Lobby;

public enum eEmailType { System }

/// <summary>A mail to the player, possibly with awards.</summary>
public sealed class EmailData(uint id, eEmailType type)
{
    private bool _isNew;

    public uint ID => id;
    public eEmailType Type => type;
    public string Title { get; private set; } = "";
    public string Content { get; private set; } = "";
    public IReadOnlyList<Msg.Award> Award { get; private set; } = [];

    /// <summary>In server time.</summary>
    public long Time { get; private set; }

    public bool MarkRead { get; set; }

    /// <summary>The awards have been collected.</summary>
    public bool IsGot { get; internal set; }

    /// <summary>The mail was unread when it arrived, and still is.</summary>
    public bool IsNewMail => _isNew && !MarkRead;

    public bool CanGet => !IsGot && Award.Count > 0;

    /// <summary>Whole days since it was sent.</summary>
    public int PassDay => (int)Math.Max(0, TimeSpan.FromSeconds(ServerClock.Instance.GetSvrTime() - Time).Days);

    internal void Fill(Msg.CSDTMail mail, bool isNew)
    {
        (Title, Content, Time, Award) = (mail.Title, mail.Content, (uint)mail.Ts, [.. mail.Awards]);
        (MarkRead, IsGot, _isNew) = (mail.IsRead, mail.IsGetAward, isNew && !mail.IsRead && !mail.IsGetAward);
    }
}
