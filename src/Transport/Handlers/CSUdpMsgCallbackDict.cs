using System.Reflection;

namespace Skirmish.Transport;

/// <summary>
/// Calls the registered objects first, then the static handlers of all classes with <see cref="CSUdpMsgHandlerAttribute"/>, which need no
/// registration.
/// </summary>
public sealed class CSUdpMsgCallbackDict : MsgCallbackDict<Msg.UDPMsgType, Msg.ServerUdpBody, CSUdpMsgCallbackAttribute>
{
    private readonly Dictionary<Msg.UDPMsgType, Action<Msg.ServerUdpBody>?> _staticDict = [];

    public CSUdpMsgCallbackDict()
    {
        foreach (var type in TypeFactory.GetTypes(typeof(CSUdpMsgHandlerAttribute)))
        {
            foreach (var (id, method) in FindMethods(type, BindingFlags.Static))
                _staticDict[id] = _staticDict.GetValueOrDefault(id) + method.CreateDelegate<Action<Msg.ServerUdpBody>>();
        }
    }

    public void HandleMessage(Msg.ServerUdpBody msg)
    {
        Handle(msg.Type, msg);
        Call(_staticDict.GetValueOrDefault(msg.Type), msg);
    }
}
