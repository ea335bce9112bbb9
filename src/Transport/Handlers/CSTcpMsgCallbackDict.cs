namespace Skirmish.Transport;

public sealed class CSTcpMsgCallbackDict : MsgCallbackDict<Msg.CSMsgID, CSTcpMsg, CsTcpMsgCallbackAttribute>
{
    public bool HandleMessage(CSTcpMsg msg) => Handle(msg.Head.MsgId, msg);
}
