namespace Skirmish.Transport;

/// <summary>
/// Handles messages that another object received and passes on. Used by pages that do not register for messages themselves.
/// </summary>
public interface ITcpMsg
{
    void OnMsg(CSTcpMsg msg);
}
