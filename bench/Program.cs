using Skirmish.Bench;

TypeFactory.Use("Foundation", "Content", "Transport", "Engine", "Screens", "Battle", "Lobby", "Client", "Scenes");
Localization.CreateInstance();

if (args is ["house", var folder])
    KillsBench.RunServer(folder);

// A single map with more battles, for precise results.
if (args is ["modes", var map, var battles])
{
    ModesBench.Run(uint.Parse(map), int.Parse(battles));
    return 0;
}

if (args is ["heroes", var sample, .. var place])
{
    HeroesBench.Run(int.Parse(sample), place is [var id] ? uint.Parse(id) : HeroesBench.DefaultMap);
    return 0;
}

if (args is ["online", var few])
{
    OnlineBench.Run(int.Parse(few));
    return 0;
}

// Each argument is the name of a benchmark. Without arguments, all of them run. Results are printed as `name: value`.
var families = new Dictionary<string, Action>
{
    ["collision"] = CollisionBench.Run,
    ["battle"] = BattleBench.Run,
    ["fight"] = FightBench.Run,
    ["heroes"] = HeroesBench.Run,
    ["modes"] = ModesBench.Run,
    ["engine"] = EngineBench.Run,
    ["stage"] = StageBench.Run,
    ["online"] = OnlineBench.Run,
    ["vandals"] = (Action)VandalsBench.Run + SiegeBench.Run,
    ["kills"] = KillsBench.Run,
    ["lobby"] = LobbyBench.Run,
    ["rewards"] = RewardsBench.Run,
};

var unknown = args.Where(name => !families.ContainsKey(name)).ToArray();
if (unknown.Length > 0)
{
    Console.Error.WriteLine($"Unknown: {string.Join(", ", unknown)}. There are: {string.Join(", ", families.Keys)}");
    return 1;
}

foreach (var name in args.Length > 0 ? args : [.. families.Keys])
    families[name]();
return 0;
