/*
 * Holds the settings of a WeaponEmit.
 */
namespace Skirmish.Battle;

public class WeaponEmitMeta : WeaponMeta
{
    public CampTypeMask TargetCamp = CampTypeMask.EnemyCamp;
    public UnitTypeFlag TargetType = UnitTypeFlag.AllUnit;
    /// <summary>Unused. Only kept for existing records.</summary>
    public TargetFilterRule FilterRule;
    public string AtkAudio = "";
    public long EmitHeight = 300_000;
    public long EmitOffset;
    /// <summary>
    /// CastDistance multiplies this by the owner's attack distance ratio, while BaseRange returns
    /// it unchanged.
    /// </summary>
    public long AtkDistance = 1_000_000;
    public uint DmgGroupId;
    /// <summary>
    /// Not used for shields, which take physical damage.
    /// </summary>
    public DamageType DmgType = DamageType.Physical;
    public long AtkPoint = 1_000_000;
    public int RayCount = 1;
    /// <summary>
    /// The base value of the CastAngle attribute, over which the rays are cast.
    /// </summary>
    [FixedRad] public long Angle;
    public FunctionRes[] Funcs = [];
    public string WeaponEffect = "";

    public override long BaseDamage => AtkPoint;
    public override long BaseRange => AtkDistance;
}
