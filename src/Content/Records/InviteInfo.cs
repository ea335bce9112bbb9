using System.Text.Json;

namespace Skirmish.Content;

/// <summary>An invitation to a room. It is sent as text in the world chat, and other clients expect the fields in this order.</summary>
public sealed class InviteInfo
{
    /// <summary>In server time.</summary>
    public long Time;
    public string? OwnerId;

    /// <summary>The player has not looked at it yet.</summary>
    public bool isNew;
    public int RoomId;
    public int RoomType;
    public string? InviteDes;

    /// <summary>-1 if the player is in no clan.</summary>
    public int CorpsLogoId = -1;

    public string Write() => JsonRecord.Write(this);

    /// <summary>Returns null if the text is not an invitation.</summary>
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
