/*
 * Bit flags for kinds of units, which can be combined in one value.
 */
namespace Skirmish.Battle;

[Flags]
public enum UnitTypeFlag
{
    Monster = 1,
    Role = 2,
    Device = 4,
    Building = 8,
    OtherUnit = 16,
    WildMonster = 1024,
    SoldierMonster = 2048,
    SummonMonster = 4096,
    BossMonster = 8192,
    Battery = 16384,
    Base = 32768,
    Tower = 65536,
    Fake = 1048576,
    Ghost = 2097152,
    /// <summary>
    /// 1 + 2 + 4 + 8 + 16, without the bits from 1024 up.
    /// </summary>
    AllUnit = 31,
    None = 0,
}
