using Skirmish.Backend;
using Skirmish.Transport;

namespace Skirmish.Client;

/// <summary>
/// Starts the whole game: the built-in server or the connection to a friend's server, the lobby's managers, and the first state.
/// </summary>
public static class GameStartup
{
    private static DirectoryInfo ServerFolder => new(Path.Combine(Device.DataFolder, "Home"));

    /// <summary>Called before the window opens, so that the server starts in parallel.</summary>
    public static void Prepare(StartOptions options)
    {
        if (options.Server == null)
            ServerHost.Prepare(ServerFolder, options.IsOpenToFriends);

        // Two windows must not write to the same files.
        if (options.ProfileName != "")
            Device.UsePersistentData(Path.Combine(Device.DataFolder, "Players", options.ProfileName));
    }

    /// <summary>Creates a new key for a player whose account was stolen, and prints it for the server's owner.</summary>
    /// <returns>The program's exit code.</returns>
    public static int GiveBack(string name)
    {
        try
        {
            Console.WriteLine($"{name} can now only log in with this key: {GameServer.GiveBack(ServerFolder, name)}");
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
            server.UseForConnections();
            HallConnector.Instance.InitAddrInfo(server.Endpoint.ToString());
        }
        else
        {
            if (AppUtil.GetServerUrlPort() is not "" and var packaged && ServerAddress.Parse(packaged) == null)
                Log.Warning("The ServerUrlPort in app.txt is not a valid invitation, so the built-in server is used.");
            ServerHost.CreateInstance();
            if (options.IsOpenToFriends && ServerHost.Instance.Server == null && ServerHost.Problem == null)
                Console.WriteLine(
                    "Another window runs the server. If it was started without --open, close it, so that this window can accept friends.");
        }

        if (options.ProfileName != "")
            Profile.Choose(options.ProfileName);
        BattleHost.Setup = new AccountSetup();
        LobbyHost.Link = HallConnector.Instance;
        LobbyHost.Ui = new LobbyUi();
        LobbyHost.Navigator = HallState.Instance!;
        LobbyHost.Activity = new DesktopActivity();
        LobbyHost.PublisherSdk = new KeyPublisherSdk();
        LobbyHost.RecordEvent = static name => StatisticHost.RecordCustom(name, []);
        LobbyHost.Start();
        GuideManager.CreateInstance();
        StatisticHost.Start();
        Boot.Instance.Fsm.EnterState(InitState.Name);
    }
}
