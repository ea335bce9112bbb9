/*
 * Met if the object at the path exists and is active.
 */
namespace Skirmish.Client;

public sealed class CondFindGo : Condition<CondFindGoMeta>
{
    protected override bool Check(CondFindGoMeta meta) => Utility.FindGoByPath(meta.GoPath) is { Active: true };
}
