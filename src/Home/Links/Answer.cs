using System.Collections;
using System.Reflection;

namespace Skirmish.Home;

/// <summary>
/// Marks a static method that answers a request; nothing else has to know of it. Its first parameter says who may ask: a
/// <see cref="Peer"/> is anybody, a <see cref="Player"/> has signed in, a <see cref="Seat"/> is in a battle. The second one is
/// the request, if it says more than its name. What it returns is sent back. To refuse it throws a <see cref="Refusal"/>.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class AnswerAttribute(Msg.CSMsgID request) : Attribute
{
    public Msg.CSMsgID Request => request;
}

/// <summary>The request is not granted, and nothing of it has happened.</summary>
public sealed class Refusal(Msg.RESULT result) : Exception($"{result}")
{
    public Msg.RESULT Result => result;

    /// <summary>It may be granted a little later: the sign-in of somebody who finds the house full.</summary>
    public bool MayWait { get; init; }

    /// <summary>More than a number can say, for a sign-in. Reading it is the last that he does there.</summary>
    public Msg.CSDTNotice? Notice { get; init; }
}

/// <summary>A method that answers a request, with its place in the envelopes.</summary>
internal sealed class Answer
{
    // Friends, goods, answers: no honest request lists more of anything.
    private const int LongestList = 300;

    private static readonly Dictionary<Msg.CSMsgID, Answer> Known =
    (
        from type in typeof(Answer).Assembly.GetTypes()
        from method in type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.DeclaredOnly)
        from mark in method.GetCustomAttributes<AnswerAttribute>()
        select (mark.Request, method)
    ).ToDictionary(pair => pair.Request, pair => new Answer(pair.method));

    private readonly MethodInfo _method;
    private readonly Type _sender;
    private readonly PropertyInfo? _request;
    private readonly PropertyInfo[] _lists;
    private readonly PropertyInfo? _reply;

    private Answer(MethodInfo method)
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

    /// <summary>Null for a request that nobody answers.</summary>
    public static Answer? To(Msg.CSMsgID request) => Known.GetValueOrDefault(request);

    public void Give(Peer peer, Msg.CSReqBody request, Msg.CSRspBody reply)
    {
        object? sender = _sender == typeof(Peer) ? peer : _sender == typeof(Player) ? peer.Player : peer.Seat;
        if (sender == null)
            throw new Refusal(Msg.RESULT.SessionidFail);

        object?[] arguments = _request == null ? [sender]
            : [sender, _request.GetValue(request) ?? Activator.CreateInstance(_request.PropertyType)];
        if (_lists.Any(list => ((IList)list.GetValue(arguments[1])!).Count > LongestList))
            throw new Refusal(Msg.RESULT.Fail);
        var told = _method.Invoke(null, BindingFlags.DoNotWrapExceptions, null, arguments, null);
        _reply?.SetValue(reply, told);
    }

    // Each type is a member once. The messages' own descriptors would tell too, but cost a third of a second to wake.
    private static PropertyInfo MemberOf(Type envelope, Type type) =>
        envelope.GetProperties().Single(member => member.PropertyType == type);
}
