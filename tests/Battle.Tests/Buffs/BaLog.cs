/*
 * Provides a buff action that writes its callbacks as text to the static list Entries, which tests
 * compare and have to clear themselves.
 */
namespace Skirmish.Battle.Tests;

/// <summary>Logs its events.</summary>
[ResMeta(typeof(BaLogMeta))]
public sealed class BaLog : BuffAction<BaLogMeta>
{
    public static readonly List<string> Entries = [];

    public override BuffActionFlag Flag => Meta.Flag;

    public override void OnRefresh() => Entries.Add($"{Meta.Name} refreshed");
    /// <summary>
    /// Adds the age of the buff, as in "a at 200".
    /// </summary>
    public override void OnEffect() => Entries.Add($"{Meta.Name} at {Buff.LastTimeMs}");
    protected override void OnStart() => Entries.Add($"{Meta.Name} starts");
    protected override void OnStop() => Entries.Add($"{Meta.Name} stops");
}

public class BaLogMeta
{
    public string Name = "";
    public BuffActionFlag Flag;
}
