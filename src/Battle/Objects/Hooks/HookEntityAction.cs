/*
 * Pairs a target filter with the action that ComHook takes when an entity passes it.
 */
namespace Skirmish.Battle;

public class HookEntityAction
{
    public TargetFilterRes[] Filter = [];
    public HookAction Action = new();
}
