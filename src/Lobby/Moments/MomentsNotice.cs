using System.Globalization;

namespace Skirmish.Lobby;

/// <summary>Notifies the player of a new follower, a like or a comment.</summary>
public sealed class MomentsNotice(Msg.CSDTCircleNotice data)
{
    public uint ID => data.Id;
    public long Ts => data.Ts;
    public Msg.CIRCLENOTICE_TYPE Type => data.Type;
    public bool IsRead { get; internal set; }

    /// <summary>The player who has followed, liked or commented.</summary>
    public string UserId => data.Para.GetValueOrDefault("Id", "");

    /// <summary>The post that was liked or commented on; 0 for a new follower.</summary>
    public ulong StateNum => Read<ulong>("CircleId");

    /// <summary>The number of the comment.</summary>
    public uint ReplyMessageNum => Read<uint>("LeaveMessageId");
    public string ReplyContent => data.Para.GetValueOrDefault("Message", "");

    /// <summary>The comment is about the post itself, and does not reply to a comment of the player.</summary>
    public bool ReplyState => data.Para.GetValueOrDefault("IsResponse") == "0";

    private T Read<T>(string key) where T : struct, IParsable<T> =>
        T.TryParse(data.Para.GetValueOrDefault(key), CultureInfo.InvariantCulture, out var value) ? value : default;
}
