using Skirmish.Bench;

TypeFactory.Use("Foundation", "Content", "Transport", "Engine", "Screens", "Battle", "Lobby", "Client", "Scenes");
Localization.CreateInstance();

// The server process that CrashBench starts and kills.
if (args is ["server", var folder])
    CrashBench.RunServer(folder);

// A single map with more battles, for precise results.
if (args is ["modes", var map, var battles])
{
    ModesBench.Run(uint.Parse(map), int.Parse(battles));
    return 0;
}

if (args is ["balance", var count, .. var options])
{
    BalanceBench.Run(int.Parse(count), options is [var id] ? uint.Parse(id) : BalanceBench.DefaultMap);
    return 0;
}

if (args is ["online", var onlineBattles])
{
    OnlineBench.Run(int.Parse(onlineBattles));
    return 0;
}

// Each argument is the name of a benchmark. Without arguments, all of them run. Results are printed as `name: value`.
var benchmarks = new Dictionary<string, Action>
{
    ["collision"] = CollisionBench.Run,
    ["battle"] = BattleBench.Run,
    ["fight"] = FightBench.Run,
    ["balance"] = BalanceBench.Run,
    ["modes"] = ModesBench.Run,
    ["engine"] = EngineBench.Run,
    ["stage"] = StageBench.Run,
    ["online"] = OnlineBench.Run,
    ["fuzz"] = FuzzBench.Run,
    ["flood"] = FloodBench.Run,
    ["crash"] = CrashBench.Run,
    ["lobby"] = LobbyBench.Run,
    ["rewards"] = RewardsBench.Run,
};

var unknown = args.Where(name => !benchmarks.ContainsKey(name)).ToArray();
if (unknown.Length > 0)
{
    Console.Error.WriteLine($"Unknown benchmarks: {string.Join(", ", unknown)}. Available: {string.Join(", ", benchmarks.Keys)}");
    return 1;
}

foreach (var name in args.Length > 0 ? args : [.. benchmarks.Keys])
    benchmarks[name]();
return 0;
