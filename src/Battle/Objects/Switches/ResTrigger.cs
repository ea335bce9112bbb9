/*
 * Lists the states of a ComTrigger, which enters index 0 when enabled.
 */
namespace Skirmish.Battle;

public class ResTrigger
{
    public TriggerItem[] States = [];
}
