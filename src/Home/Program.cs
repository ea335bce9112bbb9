using Skirmish.Home;

// A house of its own, for friends in the same network. The game has one inside and doesn't need this.
TypeFactory.Use("Foundation", "Content", "Battle");
Device.KeepData();
Localization.CreateInstance();
var folder = new DirectoryInfo(Path.Combine(Device.DataFolder, "Home"));
using var home = HomeServer.Open(folder, open: true);
if (home == null)
{
    Console.Error.WriteLine("The game has the house open already.");
    return 1;
}

Console.WriteLine($"Friends come in with --server {home.Invitation}");
while (true)
{
    home.Update();
    Thread.Sleep(5);
}
