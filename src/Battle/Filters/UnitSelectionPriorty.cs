namespace Skirmish.Battle;

public enum UnitSelectionPriorty
{
    Default,
    BuildingLast,
    PlayerFirst,
    PlayerLast,

    /// <summary>Buildings, monsters, devices, players.</summary>
    Bmdp,

    /// <summary>Monsters, devices, buildings, players.</summary>
    Mdbp,
    Count,
}
