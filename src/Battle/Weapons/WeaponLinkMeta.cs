/*
 * Holds the settings of a WeaponLink.
 */
namespace Skirmish.Battle;

public class WeaponLinkMeta : WeaponMeta
{
    public CampTypeMask TargetCamp = CampTypeMask.EnemyCamp;
    public UnitTypeFlag TargetType = UnitTypeFlag.AllUnit;
    public string AtkAudio = "";
    public long EmitHeight = 300_000;
    /// <summary>
    /// CastDistance multiplies this by the owner's scale and attack distance ratio.
    /// </summary>
    public long AtkDistance = 1_000_000;
    public uint DmgGroupId;
    public long AtkPoint = 1_000_000;
    public FunctionRes[] Funcs = [];
    /// <summary>
    /// If empty, the weapon links and hits without a visible beam.
    /// </summary>
    public string LinkEffect = "";

    public override long BaseDamage => AtkPoint;
    public override long BaseRange => AtkDistance;
}
