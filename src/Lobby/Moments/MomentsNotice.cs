using System.Globalization;

namespace Skirmish.Lobby;

/// <summary>Tells the player that somebody follows him, likes a notice of his, or has answered him.</summary>
public sealed class MomentsNotice(Msg.CSDTCircleNotice data)
{
    public uint ID => data.Id;
    public long Ts => data.Ts;
    public Msg.CIRCLENOTICE_TYPE Type => data.Type;
    public bool IsRead { get; internal set; }

    /// <summary>Who did it.</summary>
    public string UserId => data.Para.GetValueOrDefault("Id", "");

    /// <summary>To which notice; 0 for none.</summary>
    public ulong StateNum => Read<ulong>("CircleId");

    /// <summary>With which words below it.</summary>
    public uint MessageNum => Read<uint>("LeaveMessageId");
    public string Content => data.Para.GetValueOrDefault("Message", "");

    /// <summary>He wrote about the notice itself, and did not answer what the player had written.</summary>
    public bool IsAboutState => data.Para.GetValueOrDefault("IsResponse") == "0";

    private T Read<T>(string key) where T : struct, IParsable<T> =>
        T.TryParse(data.Para.GetValueOrDefault(key), CultureInfo.InvariantCulture, out var value) ? value : default;
}
