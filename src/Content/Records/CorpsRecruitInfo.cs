using System.Text.Json;

namespace Skirmish.Content;

/// <summary>A clan looks for members. It travels as a text in the world chat: others read these fields in this order.</summary>
public sealed class CorpsRecruitInfo
{
    /// <summary>Whoever posted it. That is told beside the text.</summary>
    [NotStored] public string SenderId = "";

    /// <summary>Server seconds.</summary>
    public long Time;
    public string? CorpsId;
    public string? CorpsName;
    public uint LogoId;
    public uint Lvl;

    /// <summary>Whoever joins needs this level.</summary>
    public uint LvlLimit;
    public uint[]? Attrs;
    public string? Msg;

    public string Write() => JsonRecord.Write(this);

    /// <summary>Null for what is no such post.</summary>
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
