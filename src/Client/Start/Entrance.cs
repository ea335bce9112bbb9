using Skirmish.Home;
using Skirmish.Transport;

namespace Skirmish.Client;

/// <summary>The way into the hall: a house of one's own, or a friend's.</summary>
public static class Entrance
{
    /// <summary>Before the window opens, so that both go on at once.</summary>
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
        if (options.Server is { } house)
        {
            TcpNetwork.DefaultCryptKey = house.Key;
            HallConnector.Instance.InitAddrInfo(house.Server.ToString());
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
