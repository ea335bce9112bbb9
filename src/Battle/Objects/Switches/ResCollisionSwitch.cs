/*
 * Adds target filters to the switch record, with none by default.
 */
namespace Skirmish.Battle;

public class ResCollisionSwitch : ResSwitch
{
    public TargetFilterRes[] Filter = [];
}
