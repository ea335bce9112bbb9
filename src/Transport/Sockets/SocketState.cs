namespace Skirmish.Transport;

public enum SocketState
{
    /// <summary>Closed, or never opened.</summary>
    Invalid,
    Connecting,
    Connected,
}
