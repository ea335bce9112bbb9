using Skirmish.Client;
using Skirmish.Scenes;

TypeFactory.Use("Foundation", "Battle", "Engine", "Client", "Scenes");

if (StartOptions.Read(args) is not { } options)
{
    Console.Error.WriteLine("Options: --scene <name>|list, --shot <file.png>, --frames <count>");
    return 2;
}
if (options.Scene == "list")
{
    Console.WriteLine(string.Join('\n', Showcase.Names));
    return 0;
}
if (options.Scene != null && Showcase.Open(options.Scene) == null)
{
    Console.Error.WriteLine($"There is no scene '{options.Scene}'; --scene list names them.");
    return 2;
}

for (var i = 0; i < options.Frames; i++)
    Frame.Run(1 / 30.0);
return 0;
