using Skirmish.Backend;
using Skirmish.Transport;

namespace Skirmish.Client;

/// <summary>
/// Starts the whole game: the built-in server or the address of a friend's, then the lobby's managers and the first state.
/// </summary>
public static class GameStartup
{
    private static DirectoryInfo ServerFolder => new(Path.Combine(Device.DataFolder, "Home"));

    /// <summary>Called before the window opens, so that the server starts in parallel.</summary>
    public static void Prepare(StartOptions options)
    {
        if (options.Server == null)
            ServerHost.Prepare(ServerFolder, options.Open);

        // Two windows must not write to the same files.
        if (options.As != "")
            Device.UsePersistentData(Path.Combine(Device.DataFolder, "Players", options.As));
    }

    /// <summary>Creates a new key for a player whose account was stolen, and prints it for the server's owner.</summary>
    /// <returns>The program's exit code.</returns>
    public static int GiveBack(string name)
    {
        try
        {
            Console.WriteLine($"Only with this key does {name} come in now: {GameServer.GiveBack(ServerFolder, name)}");
            return 0;
        }
        catch (InvalidDataException e)
        {
            Console.Error.WriteLine(e.Message);
            return 1;
        }
    }

    public static void Start(StartOptions options)
    {
        if (options.Server is { } server)
        {
            server.Choose();
            HallConnector.Instance.InitAddrInfo(server.Endpoint.ToString());
        }
        else
        {
            ServerHost.CreateInstance();
            if (options.Open && ServerHost.Instance.Server == null && ServerHost.Problem == null)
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
