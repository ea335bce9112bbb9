using System.Text.Json;

namespace Skirmish.Content;

/// <summary>An invitation into a room. It travels as a text in the world chat: others read these fields in this order.</summary>
public sealed class InviteInfo
{
    /// <summary>Server seconds.</summary>
    public long Time;
    public string? OwnerId;

    /// <summary>Not looked at yet.</summary>
    public bool isNew;
    public int RoomId;
    public int RoomType;
    public string? InviteDes;

    /// <summary>-1 without a clan.</summary>
    public int CorpsLogoId = -1;

    public string Write() => JsonRecord.Write(this);

    /// <summary>Null for what is no invitation.</summary>
    public static InviteInfo? Read(string text)
    {
        try
        {
            return JsonRecord.Read<InviteInfo>(text) is { RoomId: > 0 } invitation ? invitation : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
