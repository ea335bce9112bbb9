using System.Runtime.InteropServices;
using Skirmish.Client;
using Skirmish.Scenes;

TypeFactory.Use("Foundation", "Transport", "Engine", "Screens", "Battle", "Lobby", "Client", "Scenes");

if (StartOptions.Read(args) is not { } options)
{
    Console.Error.WriteLine("Options: --seed <number>, --map <number>, --role <number>, --scene <name>|list, --shot <file.png>, --frames <count>, --every <count>, --gallery <folder>, --templates [class], --server <line>, --open, --as <name>");
    return 2;
}
if (options.Templates != null)
    return TemplateTool.Run(options.Templates);
if (options.Scene == "list")
{
    Console.WriteLine(string.Join('\n', Showcase.Names.Concat(Gallery.Screens)));
    return 0;
}
if (!options.IsGame && ResMetaManager<MapConfig>.Instance.GetRes(options.Map) == null)
{
    Console.Error.WriteLine($"There is no map {options.Map}.");
    return 2;
}

// Pictures must not depend on what the player has set.
if (!options.IsPicture)
    Device.KeepData();
if (options.IsGame)
    Entrance.Prepare(options);
if (Display.Open("Skirmish", 1280, 720, offscreen: options.IsPicture) is not { } window)
    return 1;
Boot.CreateInstance();
if (options.Gallery != null)
{
    PictureTool.SaveScreens(options.Gallery, options.Frames);
    return 0;
}
if (options.Scene != null && !Workbench.Open(options.Scene))
{
    Console.Error.WriteLine($"There is no scene '{options.Scene}'; --scene list names them.");
    return 2;
}

if (options.IsGame)
    Entrance.Enter(options);
var battle = options is { Scene: null, IsGame: false }
    ? LocalBattle.Open(options.Seed, options.Map, demo: options.Shot != null, options.Role)
    : null;
if (options.Shot != null)
{
    PictureTool.SaveShots(options.Shot, options.Frames, options.Every, battle);
    return 0;
}

// Whoever ends the game from outside leaves it as tidily as through its window.
using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, Leave);
using var end = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Leave);
while (!window.Closing)
{
    Frame.Run();
    FrameLimiter.Wait();
}
Frame.Quit();
return 0;

void Leave(PosixSignalContext signal)
{
    signal.Cancel = true;
    window.Close();
}
