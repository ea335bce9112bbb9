using System.Collections;
using System.Reflection;

namespace Skirmish.Backend;

/// <summary>
/// Marks a static method as the handler of a request. The type of its first parameter states who may send the request: a
/// <see cref="Peer"/> is any client, a <see cref="Player"/> is logged in, a <see cref="Seat"/> takes part in a battle. The second
/// parameter is the request, and may be left out if that is empty. The return value is sent as the reply. To reject the request,
/// the handler throws a <see cref="RequestRejectedException"/>.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class RequestHandlerAttribute(Msg.CSMsgID request) : Attribute
{
    public Msg.CSMsgID Request => request;
}

/// <summary>Rejects a request and rolls back what the handler has changed.</summary>
public sealed class RequestRejectedException(Msg.RESULT result) : Exception($"{result}")
{
    public Msg.RESULT Result => result;

    /// <summary>The request may be queued and handled later: a login while the server is full.</summary>
    public bool CanBeQueued { get; init; }

    /// <summary>A message for the player whose login was rejected.</summary>
    public Msg.CSDTNotice? Notice { get; init; }
}

/// <summary>A request handler, and the fields of the message bodies that hold its request and reply.</summary>
internal sealed class RequestHandler
{
    // No client sends longer lists, so a longer one is an attack.
    private const int MaxListLength = 300;

    private static readonly Dictionary<Msg.CSMsgID, RequestHandler> Handlers =
    (
        from type in typeof(RequestHandler).Assembly.GetTypes()
        from method in type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.DeclaredOnly)
        from attribute in method.GetCustomAttributes<RequestHandlerAttribute>()
        select (attribute.Request, method)
    ).ToDictionary(pair => pair.Request, pair => new RequestHandler(pair.method));

    private readonly MethodInfo _method;
    private readonly Type _sender;
    private readonly PropertyInfo? _request;
    private readonly PropertyInfo[] _lists;
    private readonly PropertyInfo? _reply;

    private RequestHandler(MethodInfo method)
    {
        var parameters = method.GetParameters();
        _method = method;
        _sender = parameters[0].ParameterType;
        if (parameters.Length > 1)
            _request = MemberOf(typeof(Msg.CSReqBody), parameters[1].ParameterType);
        _lists = [.. _request?.PropertyType.GetProperties().Where(member => member.PropertyType.IsAssignableTo(typeof(IList))) ?? []];
        if (method.ReturnType != typeof(void))
            _reply = MemberOf(typeof(Msg.CSRspBody), method.ReturnType);
    }

    /// <summary>Returns null if the request has no handler.</summary>
    public static RequestHandler? Find(Msg.CSMsgID request) => Handlers.GetValueOrDefault(request);

    public void Handle(Peer peer, Msg.CSReqBody request, Msg.CSRspBody reply)
    {
        object? sender = _sender == typeof(Peer) ? peer : _sender == typeof(Player) ? peer.Player : peer.Seat;
        if (sender == null)
            throw new RequestRejectedException(Msg.RESULT.SessionidFail);

        object?[] arguments = _request == null ? [sender]
            : [sender, _request.GetValue(request) ?? Activator.CreateInstance(_request.PropertyType)];
        if (_lists.Any(list => ((IList)list.GetValue(arguments[1])!).Count > MaxListLength))
            throw new RequestRejectedException(Msg.RESULT.Fail);
        var result = _method.Invoke(null, BindingFlags.DoNotWrapExceptions, null, arguments, null);
        _reply?.SetValue(reply, result);
    }

    // Every message type occurs in one field only. Reflection is used because loading the protobuf descriptors takes 0.3 seconds.
    private static PropertyInfo MemberOf(Type envelope, Type type) =>
        envelope.GetProperties().Single(member => member.PropertyType == type);
}
