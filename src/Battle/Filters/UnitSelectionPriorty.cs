namespace Skirmish.Battle;

public enum UnitSelectionPriorty
{
    Default,
    BuildingLast,
    PlayerFirst,
    PlayerLast,
    Bmdp,
    Mdbp,
    Count,
}
