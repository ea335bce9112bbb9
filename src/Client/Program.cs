using Skirmish.Client;
using Skirmish.Scenes;

TypeFactory.Use("Foundation", "Battle", "Engine", "Client", "Scenes");

if (StartOptions.Read(args) is not { } options)
{
    Console.Error.WriteLine("Options: --seed <number>, --map <number>, --scene <name>|list, --shot <file.png>, --frames <count>, --every <count>, --templates [class]");
    return 2;
}
if (options.Templates != null)
    return TemplateTool.Run(options.Templates);
if (options.Scene == "list")
{
    Console.WriteLine(string.Join('\n', Showcase.Names));
    return 0;
}
if (ResMetaManager<MapConfig>.Instance.GetRes(options.Map) == null)
{
    Console.Error.WriteLine($"There is no map {options.Map}.");
    return 2;
}

if (Display.Open("Skirmish", 1280, 720, offscreen: options.Shot != null) is not { } window)
    return 1;
Boot.CreateInstance();
if (options.Scene != null && Showcase.Open(options.Scene) == null)
{
    Console.Error.WriteLine($"There is no scene '{options.Scene}'; --scene list names them.");
    return 2;
}

var battle = options.Scene == null ? LocalBattle.Open(options.Seed, options.Map, demo: options.Shot != null) : null;
if (options.Shot != null)
{
    while (battle is { Running: false })
        Frame.Run(1 / 30.0);
    for (var i = 1; i <= options.Frames; i++)
    {
        Frame.Run(1 / 30.0);
        if (options.Every > 0 && i % options.Every == 0)
            Save($"{Path.ChangeExtension(options.Shot, null)}-{i:0000}.png");
    }
    Save(options.Shot);
    return 0;
}

while (!window.Closing)
{
    Frame.Run();
    FrameLimiter.Wait();
}
Frame.Quit();
return 0;

static void Save(string file) => File.WriteAllBytes(file, Display.Capture()!.ToPng());
