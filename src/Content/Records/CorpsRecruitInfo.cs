using System.Text.Json;

namespace Skirmish.Content;

/// <summary>
/// A clan's post that it is looking for members. It is sent as text in the world chat, and other clients expect the fields in this
/// order.
/// </summary>
public sealed class CorpsRecruitInfo
{
    /// <summary>The player who posted it. Not part of the text.</summary>
    [NotStored] public string SenderId = "";

    /// <summary>In server time.</summary>
    public long Time;
    public string? CorpsId;
    public string? CorpsName;
    public uint LogoId;
    public uint Lvl;

    /// <summary>Minimum level of new members.</summary>
    public uint LvlLimit;
    public uint[]? Attrs;
    public string? Msg;

    public string Write() => JsonRecord.Write(this);

    /// <summary>Returns null if the text is not such a post.</summary>
    public static CorpsRecruitInfo? Read(string text)
    {
        try
        {
            return JsonRecord.Read<CorpsRecruitInfo>(text) is { CorpsId.Length: > 0 } post ? post : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
