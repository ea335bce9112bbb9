/*
 * Met if each inner condition is met, so also if there are none.
 */
namespace Skirmish.Client;

public sealed class CondAll : Condition<CondAllMeta>
{
    protected override bool Check(CondAllMeta meta) => Array.TrueForAll(meta.Res, DoCheck);
}
