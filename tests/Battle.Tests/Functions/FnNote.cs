/*
 * Records the configured name and the received target of each execution in a static list of its
 * own, which clearing FnLog.Entries does not affect.
 */
namespace Skirmish.Battle.Tests;

/// <summary>Logs its name and its target.</summary>
[ResMeta(typeof(FnNoteMeta))]
public sealed class FnNote : Function<FnNoteMeta>
{
    public static readonly List<(string Name, Entity? Target)> Notes = [];

    protected override bool Exec(FnNoteMeta meta, GameContext context, Entity? executor, Entity? target)
    {
        Notes.Add((meta.Name, target));
        return true;
    }
}

public class FnNoteMeta
{
    public string Name = "";
}
