/*
 * Gives tests a function whose execution leaves a trace: Exec appends the configured name and the
 * received target to a static list and reports success.
 */
namespace Skirmish.Battle.Tests;

/// <summary>Logs its name and its target.</summary>
[ResMeta(typeof(FnLogMeta))]
public sealed class FnLog : Function<FnLogMeta>
{
    /// <summary>
    /// The list outlives a single test, so FunctionFixture clears it at the end of its setup.
    /// </summary>
    public static readonly List<(string Name, Entity? Target)> Entries = [];

    protected override bool Exec(FnLogMeta meta, GameContext context, Entity? executor, Entity? target)
    {
        Entries.Add((meta.Name, target));
        return true;
    }
}

public class FnLogMeta
{
    public string Name = "";
}
