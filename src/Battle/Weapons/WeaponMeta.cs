namespace Skirmish.Battle;

public class WeaponMeta
{
    public string[] IndicatorRes = [];
    public int AnimIdx;
    public float AtkAnimTime = 1.0f;
    public WeaponCtrlMode CtrlMode = WeaponCtrlMode.Auto;
    public WeaponAimMode AimMode = WeaponAimMode.Auto;
    public UnitSelectionPriorty SelPri;
    public bool AutoChangeTarget = true;
    public long AimMoveSpeed = 1_000_000;
    public long AtkMoveSpeed = 1_000_000;
    [FixedNumber(Ranged = true, Min = FixedMath.One / 10, Max = 100 * FixedMath.One)] public long AttackSpeed = 1_000_000;
    [FixedRad] public long AimAngle = 1_570_796;
    [Range(0, 1000)] public int ClipItemCount;
    [Range(1, 60_000)] public int RecoverTimeMs = 2000;
    public string ReloadClipAudio = "";
    public int ClipIconIdx;

    /// <summary>The damage of an attack, without talents or other bonuses.</summary>
    public virtual long BaseDamage => 0;

    /// <summary>The range of an attack, without talents or other bonuses.</summary>
    public virtual long BaseRange => 0;
}
