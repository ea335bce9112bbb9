/*
 * Met if at least one inner condition is met, so not for an empty list.
 */
namespace Skirmish.Client;

public sealed class CondAny : Condition<CondAnyMeta>
{
    protected override bool Check(CondAnyMeta meta) => Array.Exists(meta.Res, DoCheck);
}
