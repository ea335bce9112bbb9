using System.Collections;
using System.Reflection;
using Google.Protobuf;
using Google.Protobuf.Reflection;

namespace Skirmish.Lobby.Tests;

/// <summary>After a logout, no data of the previous player may remain for the next one.</summary>
public sealed class LogoutTests : LobbyTest
{
    private const BindingFlags DeclaredMembers =
        BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    // Data that is the same for all players, such as profiles, notices and descriptions. The team's state is reset by the server, and the
    // platform's by the login there.
    private static readonly string[] SharedData =
    [
        "AccountPayBridge._userInfoUploadMask", "SelfPlayerInfo.TeamInfo", "SelfPlayerInfo.MatchingInfo", "SelfPlayerInfo.VoteInfo",
        "PlayerInfoManager._playerInfoDict", "CorpsManager._cachedCorpsList", "CorpsManager.RankList", "CorpsManager.RecommendCorpsList",
        "RankFameDataMgr._seasons", "MomentsMgr._momsDic", "MomentsMgr._deletedStates",
        "ActivityMgr._actGroupResDict", "ActivityMgr._actResDict",
    ];

    [Fact]
    public void No_data_of_the_previous_player_remains()
    {
        var next = Account("next");
        next.BattleStage = new() { Lvl = 1 };
        Login(next);
        var before = CollectState();

        Login(Account());
        foreach (var message in AllMessages())
            Receive(message);
        Login(next);
        var remaining = CollectState().Except(before).ToList();
        Assert.True(remaining.Count == 0, string.Join("\n", remaining));
    }

    /// <summary>Every type of reply and notification, with all fields filled.</summary>
    private static IEnumerable<IMessage> AllMessages() =>
        from body in new[] { Msg.CSRspBody.Descriptor, Msg.CSNtfBody.Descriptor }
        from field in body.Fields.InDeclarationOrder()
        where field is { FieldType: FieldType.Message, IsRepeated: false } && field.Name is not ("Login" or "KickOff")
        where Enum.GetValues<Msg.CSMsgID>().Any(id => Envelope.RecordOf(id) == field.MessageType.ClrType)
        select Fill(field.MessageType, depth: 0);

    private static IMessage Fill(MessageDescriptor type, int depth)
    {
        var message = type.Parser.ParseFrom(ByteString.Empty);
        var fields = type.Fields.InDeclarationOrder().Where(field => !field.IsMap && (field.FieldType != FieldType.Message || depth < 3));
        foreach (var field in fields)
        {
            if (field.IsRepeated)
                ((IList)field.Accessor.GetValue(message)).Add(Value(field, depth));
            else
                field.Accessor.SetValue(message, Value(field, depth));
        }
        return message;
    }

    private static object Value(FieldDescriptor field, int depth) => field.FieldType switch
    {
        FieldType.Message => Fill(field.MessageType, depth + 1),
        FieldType.Enum => Enum.ToObject(field.EnumType.ClrType, 1),
        FieldType.String => "7",
        FieldType.Bytes => ByteString.Empty,
        FieldType.Bool => true,
        FieldType.Double => 7.0,
        FieldType.Float => 7f,
        FieldType.Int32 => 7,
        FieldType.UInt64 => 7ul,
        FieldType.Int64 => 1_000_007L,
        _ => 7u,
    };

    private static List<string> CollectState()
    {
        var (found, seen) = (new List<string>(), new HashSet<object>(ReferenceEqualityComparer.Instance));
        const BindingFlags inherited = BindingFlags.Static | BindingFlags.Public | BindingFlags.FlattenHierarchy;
        var managers = typeof(LobbyHost).Assembly.GetTypes().Where(type => type.IsDefined(typeof(ManagerAttribute)) && !type.IsAbstract);
        foreach (var type in managers)
            Visit(type.Name, type.GetProperty("Instance", inherited)!.GetValue(null));
        return found;

        void Visit(string name, object? value)
        {
            if (value is null or double or Delegate or Signal || SharedData.Contains(name) || value.GetType().Name == "Signal`1")
                return;
            if (value is string or IMessage || value.GetType().IsPrimitive || value.GetType().IsEnum)
                found.Add($"{name} {value}");
            else if (value is IEnumerable items)
                foreach (var item in items)
                    Visit(name, item);
            else if (value.GetType().IsValueType)
                foreach (var field in value.GetType().GetFields(DeclaredMembers))
                    Visit(name, field.GetValue(value));
            else if (seen.Add(value))
                for (var type = value.GetType(); type != null && type != typeof(object); type = type.BaseType)
                    foreach (var field in type.GetFields(DeclaredMembers))
                    {
                        var member = field.Name.Replace("<", "").Replace(">k__BackingField", "");
                        Visit($"{value.GetType().Name}.{member}", field.GetValue(value));
                    }
        }
    }
}
