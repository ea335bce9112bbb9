using System.Runtime.InteropServices;
using Skirmish.Client;
using Skirmish.Scenes;

Terminal.AttachToParentConsole();
TypeFactory.Use("Foundation", "Transport", "Engine", "Screens", "Battle", "Lobby", "Client", "Scenes");

// Options that need no window.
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

// The exit code of --shot, --gallery and --visit tells whether any error was logged.
var errors = 0;
Log.Written += entry => errors += entry.Level >= LogLevel.Error ? 1 : 0;

// Pictures must not depend on the player's stored settings, and the smoke test must not play with their account.
if (!options.IsPicture && !options.RunsSmokeTest)
    Device.UsePersistentData();
if (options.GiveBack != null)
    return GameStartup.GiveBack(options.GiveBack);
if (options.IsGame)
    GameStartup.Prepare(options);
if (Display.Open("Skirmish", 1280, 720, offscreen: options.IsPicture) is not { } window)
    return 1;
if (!OperatingSystem.IsWindows())
    window.SetIcon(ReadIcon());
Boot.CreateInstance();

// The whole game, a single scene, or offline battles without an account.
if (options.IsGame)
{
    GameStartup.Start(options);
    if (options.RunsSmokeTest)
        SmokeTest.Start();
}
else if (options.Scene != null)
{
    if (!ScenePreview.Open(options.Scene))
        return Fail($"There is no scene '{options.Scene}'; --scene list names them.");
}
else if (options.Role != 0 && !Tables.Roles.Datas.Any(role => role.Id == options.Role))
    return Fail($"There is no fighter {options.Role}.");
else if (options.Gallery == null)
    LocalBattle.Open(options.Seed, options.Map, demo: options.Shot != null, options.Role);

if (options.IsPicture)
{
    PictureTool.Save(options);
    return Math.Sign(errors);
}

// Close the window on SIGINT and SIGTERM, so that the game shuts down as usual.
using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, CloseWindow);
using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, CloseWindow);
while (!window.Closing)
{
    Frame.Run();
    FrameLimiter.Wait();
}
Frame.Quit();
return options.RunsSmokeTest ? Math.Sign(errors) : 0;

void CloseWindow(PosixSignalContext signal)
{
    signal.Cancel = true;
    window.Close();
}

// Not needed on Windows, which takes the icon from the executable.
static Texture ReadIcon()
{
    using var file = typeof(Boot).Assembly.GetManifestResourceStream("Skirmish.ico")!;
    var icon = new byte[file.Length];
    file.ReadExactly(icon);
    return Texture.Decode(icon, "Skirmish.ico")!;
}

static int Fail(string reason)
{
    Console.Error.WriteLine(reason);
    return 2;
}
