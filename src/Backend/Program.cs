using System.Runtime.InteropServices;
using Skirmish.Backend;

// A stand-alone server for players in the same network. The client contains a server, and does not need this program.
TypeFactory.Use("Foundation", "Content", "Battle");
Device.UsePersistentData();
Localization.CreateInstance();
try
{
    using var server = GameServer.Open(new(Path.Combine(Device.DataFolder, "Home")), open: true);
    if (server == null)
        return Fail("The server is already running inside the game.");

    var isRunning = true;
    using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, Close);
    using var end = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Close);
    while (Volatile.Read(ref isRunning))
    {
        server.Update();
        Thread.Sleep(5);
    }
    return 0;

    // Ends the main loop, so that the clients are notified.
    void Close(PosixSignalContext signal)
    {
        signal.Cancel = true;
        isRunning = false;
    }
}
catch (InvalidDataException e)
{
    return Fail(e.Message);
}

static int Fail(string message)
{
    Console.Error.WriteLine(message);
    return 1;
}
