using Skirmish.Home;
using Skirmish.Transport;

namespace Skirmish.Client;

/// <summary>
/// Starts the whole game: the server inside it, or the way to a friend's, then the lobby's managers and the first state.
/// </summary>
public static class Entrance
{
    /// <summary>Called before the window opens, so that the server opens at the same time.</summary>
    public static void Prepare(StartOptions options)
    {
        if (options.Server == null)
            HomeHost.Prepare(new(Path.Combine(Device.DataFolder, "Home")), options.Open);

        // Two windows must not write the same files.
        if (options.As != "")
            Device.KeepData(Path.Combine(Device.DataFolder, "Players", options.As));
    }

    public static void Enter(StartOptions options)
    {
        if (options.Server is { } server)
        {
            server.Choose();
            HallConnector.Instance.InitAddrInfo(server.Server.ToString());
        }
        else
            HomeHost.CreateInstance();

        if (options.As != "")
            Profile.Choose(options.As);
        BattleHost.Setup = new AccountSetup();
        LobbyHost.Link = HallConnector.Instance;
        LobbyHost.Ui = new LobbyUi();
        LobbyHost.Navigator = HallState.Instance!;
        LobbyHost.Platform = new HousePlatform();
        LobbyHost.Start();
        GuideManager.CreateInstance();
        StatisticHost.Start();
        Boot.Instance.Fsm.EnterState(InitState.Name);
    }
}
