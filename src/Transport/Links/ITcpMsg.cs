namespace Skirmish.Transport;

/// <summary>Takes messages that somebody else received and hands on.</summary>
public interface ITcpMsg
{
    void OnMsg(CSTcpMsg msg);
}
