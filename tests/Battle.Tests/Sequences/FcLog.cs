namespace Skirmish.Battle.Tests;

/// <summary>Logs its events, with the time that is passed to it.</summary>
[ResMeta(typeof(FcLogMeta))]
public sealed class FcLog : FunctionClip<FcLog, FcLogMeta>
{
    public static readonly List<string> Entries = [];

    public override void OnStart() => Entries.Add($"{Meta.Name} starts");
    public override void OnUpdate(int timeMs) => Entries.Add($"{Meta.Name} at {timeMs}");
    public override void OnStop() => Entries.Add($"{Meta.Name} stops");
}

public class FcLogMeta
{
    public string Name = "";
}

/// <summary>Logs each time that it acts.</summary>
[ResMeta(typeof(FcLogTickMeta))]
public sealed class FcLogTick : FunctionClipTick<FcLogTick, FcLogTickMeta>
{
    public override void OnTick() => FcLog.Entries.Add(Meta.Name);
}

public class FcLogTickMeta : FunctionClipTickMeta
{
    public string Name = "";
}
