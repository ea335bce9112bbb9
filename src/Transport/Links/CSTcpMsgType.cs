namespace Skirmish.Transport;

public enum CSTcpMsgType { Invalid, Request, Response, Notify }
