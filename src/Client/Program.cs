using System.Runtime.InteropServices;
using Skirmish.Client;
using Skirmish.Scenes;

Terminal.AttachToParentConsole();
TypeFactory.Use("Foundation", "Transport", "Engine", "Screens", "Battle", "Lobby", "Client", "Scenes");

// What needs no window.
if (StartOptions.Read(args) is not { } options)
    return Fail(StartOptions.Usage);
if (options.Templates != null)
    return TemplateTool.Run(options.Templates);
if (options.Scene == "list")
{
    Console.WriteLine(string.Join('\n', Showcase.Names.Concat(Gallery.Screens)));
    return 0;
}
if (!options.IsGame && ResMetaManager<MapConfig>.Instance.GetRes(options.Map) == null)
    return Fail($"There is no map {options.Map}.");

// Whoever asks for pictures or for a visit learns from the exit code whether anything went wrong.
var troubles = 0;
Log.Written += entry => troubles += entry.Level >= LogLevel.Error ? 1 : 0;

// Pictures must not depend on what the player has set.
if (!options.IsPicture)
    Device.UsePersistentData();
if (options.GiveBack != null)
    return Entrance.GiveBack(options.GiveBack);
if (options.IsGame)
    Entrance.Prepare(options);
if (Display.Open("Skirmish", 1280, 720, offscreen: options.IsPicture) is not { } window)
    return 1;
if (!OperatingSystem.IsWindows())
    window.SetIcon(ReadIcon());
Boot.CreateInstance();

// The whole game, one scene, or battles without an account.
if (options.IsGame)
{
    Entrance.Enter(options);
    if (options.Visit)
        Visitor.Enter();
}
else if (options.Scene != null)
{
    if (!Workbench.Open(options.Scene))
        return Fail($"There is no scene '{options.Scene}'; --scene list names them.");
}
else if (options.Role != 0 && !Tables.Roles.Datas.Any(role => role.Id == options.Role))
    return Fail($"There is no fighter {options.Role}.");
else if (options.Gallery == null)
    LocalBattle.Open(options.Seed, options.Map, demo: options.Shot != null, options.Role);

if (options.IsPicture)
{
    PictureTool.Save(options);
    return Math.Sign(troubles);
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
return options.Visit ? Math.Sign(troubles) : 0;

void Leave(PosixSignalContext signal)
{
    signal.Cancel = true;
    window.Close();
}

// Windows finds it in the program by itself, in each size that it shows.
static Texture ReadIcon()
{
    using var file = typeof(Boot).Assembly.GetManifestResourceStream("Skirmish.ico")!;
    var icon = new byte[file.Length];
    file.ReadExactly(icon);
    return Texture.Decode(icon, "Skirmish.ico")!;
}

static int Fail(string why)
{
    Console.Error.WriteLine(why);
    return 2;
}
