namespace Skirmish.Transport;

/// <summary>For objects to which another object passes on its messages, so that they do not register for messages themselves.</summary>
public interface ITcpMsg
{
    void OnMsg(CSTcpMsg msg);
}
