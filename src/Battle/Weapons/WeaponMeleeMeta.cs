/*
 * Holds the settings of a WeaponMelee and the tricks of its combo.
 */
namespace Skirmish.Battle;

public class WeaponMeleeMeta : WeaponMeta, ICheckedRecord
{
    public CampTypeMask TargetCamp = CampTypeMask.EnemyCamp;
    public UnitTypeFlag TargetType = UnitTypeFlag.AllUnit;
    public TargetFilterRes[] Filter = [];
    [FixedRad] public long AtkAngle = 3_141_592;
    public long AtkDistance = 1_000_000;
    public WeaponMeleeTrickInfo[] Tricks = [];

    /// <summary>
    /// The average of the tricks, rounded by integer division: 10, 20 and 40 give 23. An empty list
    /// would divide by zero, so FindProblems reports it.
    /// </summary>
    public override long BaseDamage => Tricks.Sum(trick => trick.AtkPoint) / Tricks.Length;
    public override long BaseRange => AtkDistance;

    public IEnumerable<string> FindProblems() => Tricks is [] ? ["a melee weapon needs at least one trick"] : [];
}
