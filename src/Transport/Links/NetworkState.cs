namespace Skirmish.Transport;

public enum NetworkState
{
    Disconnected,
    Connecting,

    /// <summary>Connected, but the server has not accepted the login yet.</summary>
    Logining,
    Logined,
}
