using System.Collections;
using System.Globalization;
using Google.Protobuf;
using Google.Protobuf.Reflection;
using Skirmish.Lobby;

namespace Skirmish.Scenes;

/// <summary>
/// Fills records as a server might, by the names and kinds of their fields. What looks odd in a screen is mended here, for all
/// screens at once.
/// </summary>
public sealed class MadeUp(int seed)
{
    private const int Deep = 5;

    private static readonly string[] People =
        ["Bobbin", "Miss Pincushion", "Old Ladle", "Crumb", "Tilly Thimble", "Mr Matchbox", "Pip", "Dusty", "Aunt Hatpin"];
    private static readonly string[] Clans = ["Button Box", "Crumb Club", "Sewing Circle", "Night Shift", "Second Breakfast", "Loose Threads"];
    private static readonly string[] Lines =
        ["Anyone for a round in the Potting Yard?", "Good morning!", "Who took my marble?", "I have cheese to spare."];

    private readonly Random _random = new(seed);

    /// <summary>How people write their names and whatever they have to say. A test lets them write what nobody expects.</summary>
    public static Func<string, string> Hand { get; set; } = static text => text;

    /// <param name="about">What was asked for comes back.</param>
    public IMessage Fill(IMessage record, IMessage? about = null)
    {
        Fill(record, new(AskedAbout(about)), 0);
        if (about != null)
            Repeat(about, record);
        return record;
    }

    private static IEnumerable<string> AskedAbout(IMessage? question) =>
        question?.Descriptor.FindFieldByName("Ids") is { IsRepeated: true, FieldType: FieldType.String } ids
            ? ((IList)ids.Accessor.GetValue(question)).Cast<string>()
            : question is Msg.CSReqPlayerDetailInfo card ? [card.IdUsrName] : [];

    /// <summary>What was asked about, under the same name, in the reply or in a part of it.</summary>
    private static void Repeat(IMessage question, IMessage reply)
    {
        foreach (var field in reply.Descriptor.Fields.InDeclarationOrder().Where(field => !field.IsRepeated))
        {
            if (field.FieldType == FieldType.Message)
            {
                if (field.Accessor.GetValue(reply) is IMessage part)
                    Repeat(question, part);
            }
            else if (question.Descriptor.FindFieldByName(field.Name) is { IsRepeated: false } same && same.FieldType == field.FieldType)
            {
                field.Accessor.SetValue(reply, same.Accessor.GetValue(question));
            }
        }
    }

    private void Fill(IMessage record, Queue<string> asked, int depth)
    {
        var person = depth > 0 && asked.TryDequeue(out var id) ? id : Pick(People);
        foreach (var field in record.Descriptor.Fields.InDeclarationOrder())
        {
            if (field.IsMap || (field.FieldType == FieldType.Message && depth == Deep))
            {
                if (field.IsMap && depth < Deep)
                    FillMap((IDictionary)field.Accessor.GetValue(record), field.MessageType, asked, depth);
                continue;
            }
            if (!field.IsRepeated)
                field.Accessor.SetValue(record, Value(field, person, asked, depth));
            else
                for (var count = Math.Max(asked.Count, _random.Next(3, 7)); count > 0; count--)
                    ((IList)field.Accessor.GetValue(record)).Add(Value(field, Pick(People), asked, depth));
        }
    }

    // Records by number are a few of something, from 1 on. Other maps stay empty.
    private void FillMap(IDictionary map, MessageDescriptor entry, Queue<string> asked, int depth)
    {
        var (key, value) = (entry.FindFieldByNumber(1), entry.FindFieldByNumber(2));
        for (var i = 1; i <= 3 && key.FieldType == FieldType.Int32 && value.FieldType == FieldType.Message; i++)
            map[i] = Value(value, Pick(People), asked, depth);
    }

    private object Value(FieldDescriptor field, string person, Queue<string> asked, int depth)
    {
        switch (field.FieldType)
        {
            case FieldType.Message when field.MessageType == Msg.Award.Descriptor:
                return new Msg.Award { Type = Msg.ITEMTYPE.Money, Para = { 100 } };
            case FieldType.Message:
                var record = field.MessageType.Parser.ParseFrom(ByteString.Empty);
                Fill(record, asked, depth + 1);
                if (record is Msg.CSDTBaseCorps clan)
                    (clan.Id, clan.Name) = ($"{_random.Next(1000, 10_000)}", Hand(Pick(Clans)));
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
        "UsrName" => Hand(person),
        _ when Has(field, "Corps") => Hand(Pick(Clans)),
        _ when Has(field, "Name") => Hand(Pick(People)),
        _ => Hand(Pick(Lines)),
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
