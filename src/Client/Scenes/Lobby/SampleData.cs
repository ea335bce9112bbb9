using System.Collections;
using System.Globalization;
using Google.Protobuf;
using Google.Protobuf.Reflection;
using Skirmish.Lobby;

namespace Skirmish.Scenes;

/// <summary>
/// Fills messages with plausible sample values, chosen by the names and types of their fields. If a screen shows an odd value, correct it
/// here for all screens.
/// </summary>
public sealed class SampleData(int seed)
{
    private const int MaxDepth = 5;

    private static readonly string[] People =
        ["Bobbin", "Miss Pincushion", "Old Ladle", "Crumb", "Tilly Thimble", "Mr Matchbox", "Pip", "Dusty", "Aunt Hatpin"];
    private static readonly string[] Clans =
        ["Button Box", "Crumb Club", "Sewing Circle", "Night Shift", "Second Breakfast", "Loose Threads"];
    private static readonly string[] Lines =
        ["Anyone for a round in the Potting Yard?", "Good morning!", "Who took my marble?", "I have cheese to spare."];

    private readonly Random _random = new(seed);

    /// <summary>Applied to all names and texts of players. Tests replace it to try unusual texts.</summary>
    public static Func<string, string> EditText { get; set; } = static text => text;

    /// <param name="about">The request, whose ids are repeated in the reply.</param>
    public IMessage Fill(IMessage record, IMessage? about = null)
    {
        Fill(record, new(RequestedIds(about)), 0);
        if (about != null)
            CopyRequestFields(about, record);
        return record;
    }

    private static IEnumerable<string> RequestedIds(IMessage? request) =>
        request?.Descriptor.FindFieldByName("Ids") is { IsRepeated: true, FieldType: FieldType.String } ids
            ? ((IList)ids.Accessor.GetValue(request)).Cast<string>()
            : request is Msg.CSReqPlayerDetailInfo card ? [card.IdUsrName] : [];

    /// <summary>Copies the fields of the request into fields of the same name in the reply and its parts.</summary>
    private static void CopyRequestFields(IMessage request, IMessage reply)
    {
        foreach (var field in reply.Descriptor.Fields.InDeclarationOrder().Where(field => !field.IsRepeated))
        {
            if (field.FieldType == FieldType.Message)
            {
                if (field.Accessor.GetValue(reply) is IMessage part)
                    CopyRequestFields(request, part);
            }
            else if (request.Descriptor.FindFieldByName(field.Name) is { IsRepeated: false } same && same.FieldType == field.FieldType)
            {
                field.Accessor.SetValue(reply, same.Accessor.GetValue(request));
            }
        }
    }

    private void Fill(IMessage record, Queue<string> requestedIds, int depth)
    {
        var person = depth > 0 && requestedIds.TryDequeue(out var id) ? id : Pick(People);
        foreach (var field in record.Descriptor.Fields.InDeclarationOrder())
        {
            if (field.IsMap || (field.FieldType == FieldType.Message && depth == MaxDepth))
            {
                if (field.IsMap && depth < MaxDepth)
                    FillMap((IDictionary)field.Accessor.GetValue(record), field.MessageType, requestedIds, depth);
                continue;
            }
            if (!field.IsRepeated)
                field.Accessor.SetValue(record, Value(field, person, requestedIds, depth));
            else
                for (var count = Math.Max(requestedIds.Count, _random.Next(3, 7)); count > 0; count--)
                    ((IList)field.Accessor.GetValue(record)).Add(Value(field, Pick(People), requestedIds, depth));
        }
    }

    // Maps from a number to a record get a few entries, with keys from 1. Other maps stay empty.
    private void FillMap(IDictionary map, MessageDescriptor entry, Queue<string> requestedIds, int depth)
    {
        var (key, value) = (entry.FindFieldByNumber(1), entry.FindFieldByNumber(2));
        for (var i = 1; i <= 3 && key.FieldType == FieldType.Int32 && value.FieldType == FieldType.Message; i++)
            map[i] = Value(value, Pick(People), requestedIds, depth);
    }

    private object Value(FieldDescriptor field, string person, Queue<string> requestedIds, int depth)
    {
        switch (field.FieldType)
        {
            case FieldType.Message when field.MessageType == Msg.Award.Descriptor:
                return new Msg.Award { Type = Msg.ITEMTYPE.Money, Para = { 100 } };
            case FieldType.Message:
                var record = field.MessageType.Parser.ParseFrom(ByteString.Empty);
                Fill(record, requestedIds, depth + 1);
                if (record is Msg.CSDTBaseCorps clan)
                    (clan.Id, clan.Name) = ($"{_random.Next(1000, 10_000)}", EditText(Pick(Clans)));
                return record;
            case FieldType.String:
                return Text(field.Name, person);
            case FieldType.Enum:
                return Enum.ToObject(field.EnumType.ClrType, Pick(field.EnumType.Values).Number);
            case FieldType.Bytes:
                return ByteString.Empty;
            case FieldType.Bool:
                return field.Name != "IsForbidden" && _random.Next(2) == 0;
            default:
                return Convert.ChangeType(Number(field.Name), ClrTypeOf(field.FieldType), CultureInfo.InvariantCulture);
        }
    }

    private string Text(string field, string person) => field switch
    {
        "Id" or "Ids" or "Captain" or "PlayerId" or "Who" or "TargeId" or "LikePlayers" => person,
        "UsrName" => EditText(person),
        _ when Has(field, "Corps") => EditText(Pick(Clans)),
        _ when Has(field, "Name") => EditText(Pick(People)),
        _ => EditText(Pick(Lines)),
    };

    private int Number(string field) => field switch
    {
        "HeadPic" => (int)Pick(Tables.HeadPicDatas.Datas).Id,
        "VipLvl" => _random.Next(Tables.Vips.Datas.Count),
        "HeadPicFrame" => (int)Pick(Tables.HeadPicFrameDatas.Datas).Id,
        "RoleId" or "LastRoleId" or "MostUsedRole" => (int)Pick(Tables.Roles.Datas).Id,
        "Ts" => (int)ServerClock.Instance.GetSvrTime() - _random.Next(100_000),
        _ when Has(field, "Time") => (int)ServerClock.Instance.GetSvrTime() + _random.Next(100_000),
        _ => _random.Next(1, 9),
    };

    private static bool Has(string name, string part) => name.Contains(part, StringComparison.Ordinal);

    private static Type ClrTypeOf(FieldType type) => type switch
    {
        FieldType.UInt32 => typeof(uint),
        FieldType.Int32 => typeof(int),
        FieldType.UInt64 => typeof(ulong),
        FieldType.Int64 => typeof(long),
        FieldType.Float => typeof(float),
        _ => typeof(double),
    };

    private T Pick<T>(IEnumerable<T> choice) => choice.ElementAt(_random.Next(choice.Count()));
}
