namespace Skirmish.Transport;

/// <summary>Takes messages that somebody else received and hands on: for pages that are no listeners of a link themselves.</summary>
public interface ITcpMsg
{
    void OnMsg(CSTcpMsg msg);
}
