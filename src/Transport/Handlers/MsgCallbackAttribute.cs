namespace Skirmish.Transport;

/// <summary>
/// Marks a method that handles the messages of an id. Several marks are several ids. In a class that others derive from it is
/// protected: they don't see private ones.
/// </summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
public abstract class MsgCallbackAttribute<TId>(TId msgId) : Attribute
{
    public TId MsgId => msgId;
}

/// <summary>The method takes a <see cref="CSTcpMsg"/>.</summary>
public sealed class CsTcpMsgCallbackAttribute(Msg.CSMsgID msgId) : MsgCallbackAttribute<Msg.CSMsgID>(msgId);

/// <summary>The method takes a <see cref="Msg.ServerUdpBody"/>; its class carries <see cref="CSUdpMsgHandlerAttribute"/>.</summary>
public sealed class CSUdpMsgCallbackAttribute(Msg.UDPMsgType msgId) : MsgCallbackAttribute<Msg.UDPMsgType>(msgId);

/// <summary>Marks a class with handlers of datagrams.</summary>
public sealed class CSUdpMsgHandlerAttribute : TypeRegisterAttribute;
