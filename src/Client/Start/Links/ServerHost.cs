using Skirmish.Backend;
using Skirmish.Transport;

namespace Skirmish.Client;

/// <summary>
/// Runs the built-in server. It is updated just before the connections, so that a reply arrives in the same frame as its request. If
/// several windows are open on one machine, the first one runs the server for all; when it closes, another one takes over.
/// </summary>
[LateUpdate(LateGroup.Connectors)]
public sealed class ServerHost : MonoSingleton<ServerHost>
{
    // Seconds between two attempts to start the server.
    private const double RetryInterval = 1;

    private static DirectoryInfo _folder = null!;
    private static bool _isOpenToFriends;
    private static Task<GameServer?>? _opening;

    /// <summary>Why the server cannot start. Null if it can.</summary>
    public static string? Problem { get; private set; }

    private double _lastAttempt;

    /// <summary>Null while another window runs the server.</summary>
    public GameServer? Server { get; private set; }

    // If the closed server of another window was open to friends, the new one has to be, too.
    private static bool WasOpenToFriends => OnlineState.IsInstanceActive && GameServer.IsForFriends(_folder);

    /// <summary>Called first of all, so that the accounts are loaded while the window opens.</summary>
    public static void Prepare(DirectoryInfo folder, bool isOpenToFriends)
    {
        (_folder, _isOpenToFriends) = (folder, isOpenToFriends);
        _opening = Open(isOpenToFriends);
    }

    protected override void Initialize() => FinishOpening();

    protected override void OnLateUpdate()
    {
        Server?.Update();
        if (_opening is { IsCompleted: true })
            FinishOpening();
        var hasNoServer = Server == null && HallConnector.Instance.HallNetwork.State == NetworkState.Disconnected;
        if (hasNoServer && _opening == null && Clock.RealTime - _lastAttempt > RetryInterval)
            _opening = Open(_isOpenToFriends || WasOpenToFriends);
    }

    /// <summary>Disposes the server, which notifies all connected players.</summary>
    protected override void OnQuit() => DestroyInstance();

    protected override void Uninitialize()
    {
        Server?.Dispose();
        if (_opening == null)
            return;
        Task.WaitAny(_opening);
        if (_opening.IsCompletedSuccessfully)
            _opening.Result?.Dispose();
    }

    // On another thread, because it may take a second to detect that another window runs the server.
    private static Task<GameServer?> Open(bool isOpenToFriends) => Task.Run(() => GameServer.Open(_folder, isOpenToFriends));

    private void FinishOpening()
    {
        (var opening, _opening, _lastAttempt) = (_opening!, null, Clock.RealTime);
        try
        {
            Server = opening.GetAwaiter().GetResult();
            Problem = null;
        }
        catch (Exception e)
        {
            ReportProblem(e);
            return;
        }

        if (GameServer.Find(_folder) is { } address && address.Endpoint != HallConnector.Instance.BalanceSvrUrlPort)
        {
            address.UseForConnections();
            HallConnector.Instance.InitAddrInfo(address.Endpoint.ToString());
        }

        // The previous server was closed while the player was logged in, and this window or another one has started the next.
        if (OnlineState.IsInstanceActive && HallConnector.Instance.HallNetwork.State == NetworkState.Disconnected)
            HallConnector.Instance.Login(Msg.LOGINTYPE.LoginReconnect, null);
    }

    // Starting the server is retried every second, but the same problem is reported only once, on the title screen.
    private static void ReportProblem(Exception e)
    {
        var problem = e is InvalidDataException ? Texts.Get("Login_Damaged") : Texts.Get("Login_ServerFails", e.Message);
        if (problem == Problem)
            return;
        Log.Exception(e, "The built-in server cannot start");
        Problem = problem;
        OnlineState.ProcessLogout(platformLogout: false);
    }
}
