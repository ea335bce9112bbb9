/*
 * Provides a buff action that writes its callbacks as text to the static list Notes, which is
 * separate from the list of BaLog.
 */
namespace Skirmish.Battle.Tests;

/// <summary>Logs its events.</summary>
[ResMeta(typeof(BaNoteMeta))]
public sealed class BaNote : BuffAction<BaNoteMeta>
{
    public static readonly List<string> Notes = [];

    public override BuffActionFlag Flag => Meta.Flag;

    public override void OnRefresh() => Notes.Add($"{Meta.Name} refreshed");
    /// <summary>
    /// Adds the buff's LastTimeMs, so the text shows when the effect ran.
    /// </summary>
    public override void OnEffect() => Notes.Add($"{Meta.Name} at {Buff.LastTimeMs}");
    protected override void OnStart() => Notes.Add($"{Meta.Name} starts");
    protected override void OnStop() => Notes.Add($"{Meta.Name} stops");
}

public class BaNoteMeta
{
    public string Name = "";
    public BuffActionFlag Flag;
}
