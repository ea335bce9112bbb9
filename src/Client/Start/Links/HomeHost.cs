using Skirmish.Home;
using Skirmish.Transport;

namespace Skirmish.Client;

/// <summary>
/// The server inside the game. It is updated just before the connections, so that an answer comes in the frame of its question.
/// Of several windows on one machine the first runs the server for all; when it closes, another one takes over.
/// </summary>
[LateUpdate(LateGroup.Connectors)]
public sealed class HomeHost : MonoSingleton<HomeHost>
{
    // Seconds.
    private const double Interval = 1;

    private static DirectoryInfo _folder = null!;
    private static bool _friendsMayCome;
    private static Task<HomeServer?>? _opening;

    /// <summary>Why there is no server, until somebody has repaired it; null otherwise.</summary>
    public static string? Problem { get; private set; }

    private double _lastTry;

    /// <summary>Null while another window runs the server.</summary>
    public HomeServer? Home { get; private set; }

    // The house that has closed while he was in it was open to them, and so is the next one.
    private static bool HasLostFriends => OnlineState.IsInstanceActive && HomeServer.IsForFriends(_folder);

    /// <summary>Called in the program's first lines, so that the accounts are read while the window opens.</summary>
    public static void Prepare(DirectoryInfo folder, bool friendsMayCome)
    {
        (_folder, _friendsMayCome) = (folder, friendsMayCome);
        _opening = Open(friendsMayCome);
    }

    protected override void Initialize() => FinishOpening();

    protected override void OnLateUpdate()
    {
        Home?.Update();
        if (_opening is { IsCompleted: true })
            FinishOpening();
        var hasNoServer = Home == null && HallConnector.Instance.HallNetwork.State == NetworkState.Disconnected;
        if (hasNoServer && _opening == null && Clock.RealTime - _lastTry > Interval)
            _opening = Open(_friendsMayCome || HasLostFriends);
    }

    /// <summary>Whoever is here is told that the house closes.</summary>
    protected override void OnQuit() => DestroyInstance();

    protected override void Uninitialize()
    {
        Home?.Dispose();
        if (_opening == null)
            return;
        Task.WaitAny(_opening);
        if (_opening.IsCompletedSuccessfully)
            _opening.Result?.Dispose();
    }

    // It may take a second to find out that another window runs the server.
    private static Task<HomeServer?> Open(bool friendsMayCome) => Task.Run(() => HomeServer.Open(_folder, friendsMayCome));

    private void FinishOpening()
    {
        (var opening, _opening, _lastTry) = (_opening!, null, Clock.RealTime);
        try
        {
            Home = opening.GetAwaiter().GetResult();
            Problem = null;
        }
        catch (Exception e)
        {
            NoteProblem(e);
            return;
        }

        if (HomeServer.Find(_folder) is { } address && address.Server != HallConnector.Instance.BalanceSvrUrlPort)
        {
            address.Choose();
            HallConnector.Instance.InitAddrInfo(address.Server.ToString());
        }

        // The last house has closed while he was in it.
        if (Home != null && OnlineState.IsInstanceActive && HallConnector.Instance.HallNetwork.State == NetworkState.Disconnected)
            HallConnector.Instance.Login(Msg.LOGINTYPE.LoginReconnect, null);
    }

    // It is tried again every second, and told once: at the title, where he waits for it.
    private static void NoteProblem(Exception e)
    {
        var problem = e is InvalidDataException ? Texts.Get("Login_Damaged") : Texts.Get("Login_HouseFails", e.Message);
        if (problem == Problem)
            return;
        Log.Exception(e, "The house does not open");
        Problem = problem;
        OnlineState.ProcessLogout(platformLogout: false);
    }
}
