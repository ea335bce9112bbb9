namespace Skirmish.Transport;

/// <summary>
/// Marks a method as the handler of a message id. It can be used several times for several ids. Handlers in a base class must be
/// protected, because reflection does not return a base class's private methods.
/// </summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
public abstract class MsgCallbackAttribute<TId>(TId msgId) : Attribute
{
    public TId MsgId => msgId;
}

/// <summary>The method takes a <see cref="CSTcpMsg"/>.</summary>
public sealed class CsTcpMsgCallbackAttribute(Msg.CSMsgID msgId) : MsgCallbackAttribute<Msg.CSMsgID>(msgId);

/// <summary>
/// The method takes a <see cref="Msg.ServerUdpBody"/>. If it is static, its class must be marked with
/// <see cref="CSUdpMsgHandlerAttribute"/>.
/// </summary>
public sealed class CSUdpMsgCallbackAttribute(Msg.UDPMsgType msgId) : MsgCallbackAttribute<Msg.UDPMsgType>(msgId);

/// <summary>Marks a class that contains static handlers of datagrams.</summary>
public sealed class CSUdpMsgHandlerAttribute : TypeRegisterAttribute;
