using System.Runtime.InteropServices;
using Skirmish.Home;

// A stand-alone server for players in the same network. The client contains a server, and does not need this program.
TypeFactory.Use("Foundation", "Content", "Battle");
Device.UsePersistentData();
Localization.CreateInstance();
try
{
    using var home = HomeServer.Open(new(Path.Combine(Device.DataFolder, "Home")), open: true);
    if (home == null)
        return Refuse("The game has the house open already.");

    var isOpen = true;
    using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, Close);
    using var end = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Close);
    while (Volatile.Read(ref isOpen))
    {
        home.Update();
        Thread.Sleep(5);
    }
    return 0;

    // Ends the main loop, so that the clients are notified.
    void Close(PosixSignalContext signal)
    {
        signal.Cancel = true;
        isOpen = false;
    }
}
catch (InvalidDataException e)
{
    return Refuse(e.Message);
}

static int Refuse(string why)
{
    Console.Error.WriteLine(why);
    return 1;
}
