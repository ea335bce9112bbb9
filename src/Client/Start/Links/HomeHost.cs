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

    /// <summary>The accounts cannot be read: there is no server until somebody has repaired them.</summary>
    public static bool IsDamaged { get; private set; }

    private double _lastTry;

    /// <summary>Null while another window runs the server.</summary>
    public HomeServer? Home { get; private set; }

    /// <summary>Called in the program's first lines, so that the accounts are read while the window opens.</summary>
    public static void Prepare(DirectoryInfo folder, bool friendsMayCome)
    {
        (_folder, _friendsMayCome) = (folder, friendsMayCome);
        _opening = Open();
    }

    protected override void Initialize() => FinishOpening();

    protected override void OnLateUpdate()
    {
        Home?.Update();
        if (_opening is { IsCompleted: true })
            FinishOpening();
        var hasNoServer = Home == null && HallConnector.Instance.HallNetwork.State == NetworkState.Disconnected;
        if (hasNoServer && _opening == null && Clock.RealTime - _lastTry > Interval)
            _opening = Open();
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
    private static Task<HomeServer?> Open() => Task.Run(() => HomeServer.Open(_folder, _friendsMayCome));

    private void FinishOpening()
    {
        (var opening, _opening, _lastTry) = (_opening!, null, Clock.RealTime);
        try
        {
            Home = opening.GetAwaiter().GetResult();
            IsDamaged = false;
        }
        catch (InvalidDataException)
        {
            IsDamaged = true;
            return;
        }
        if (Home != null && _friendsMayCome)
            Console.WriteLine($"Friends come in with --server {Home.Invitation}");
        if (HomeServer.Find(_folder) is not { } address || address.Server == HallConnector.Instance.BalanceSvrUrlPort)
            return;

        address.Choose();
        HallConnector.Instance.InitAddrInfo(address.Server.ToString());
    }
}
