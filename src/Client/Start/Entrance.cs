using Skirmish.Home;
using Skirmish.Transport;

namespace Skirmish.Client;

/// <summary>
/// Starts the whole game: the server inside it, or the way to a friend's, then the lobby's managers and the first state.
/// </summary>
public static class Entrance
{
    private static DirectoryInfo House => new(Path.Combine(Device.DataFolder, "Home"));

    /// <summary>Called before the window opens, so that the server opens at the same time.</summary>
    public static void Prepare(StartOptions options)
    {
        if (options.Server == null)
            HomeHost.Prepare(House, options.Open);

        // Two windows must not write the same files.
        if (options.As != "")
            Device.KeepData(Path.Combine(Device.DataFolder, "Players", options.As));
    }

    /// <summary>Tells whoever keeps the house a new key for somebody whose account was stolen.</summary>
    /// <returns>The program's exit code.</returns>
    public static int GiveBack(string name)
    {
        try
        {
            Console.WriteLine($"Only with this key does {name} come in now: {HomeServer.GiveBack(House, name)}");
            return 0;
        }
        catch (InvalidDataException e)
        {
            Console.Error.WriteLine(e.Message);
            return 1;
        }
    }

    public static void Enter(StartOptions options)
    {
        if (options.Server is { } server)
        {
            server.Choose();
            HallConnector.Instance.InitAddrInfo(server.Server.ToString());
        }
        else
        {
            HomeHost.CreateInstance();
            if (options.Open && HomeHost.Instance.Home == null && HomeHost.Problem == null)
                Console.WriteLine("Another window keeps the house. Unless that one lets friends in, close it: then they come in here.");
        }

        if (options.As != "")
            Profile.Choose(options.As);
        BattleHost.Setup = new AccountSetup();
        LobbyHost.Link = HallConnector.Instance;
        LobbyHost.Ui = new LobbyUi();
        LobbyHost.Navigator = HallState.Instance!;
        LobbyHost.Platform = new LocalPlatform();
        LobbyHost.Start();
        GuideManager.CreateInstance();
        StatisticHost.Start();
        Boot.Instance.Fsm.EnterState(InitState.Name);
    }
}
