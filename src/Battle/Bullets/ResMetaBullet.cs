namespace Skirmish.Battle;

public class ResMetaBullet
{
    public DamageType DmgType = DamageType.Physical;
    public AttackFlag AtkFlag;
    public CampTypeMask TargetCamp = CampTypeMask.EnemyCamp;
    public UnitTypeFlag TargetType = UnitTypeFlag.AllUnit;
    public TargetFilterRes[] TgtFilter = [];
    public BulletFlag Flags;
    public uint DmgGroupId;

    /// <summary>Negative values heal.</summary>
    public long AttackPoint = 1_000_000;
    public long MaxDistance = 1_000_000;

    /// <summary>Multiplies the attack points at the start of the flight. The ratio changes to 1.0 until the end of the range.</summary>
    public long StartAtkPointRatio = 1_000_000;
    public long SizeChangePerSec;
    public FunctionRes[] HitFunctions = [];
    public FunctionRes[] HitBlockFns = [];
    public string HitAudio = "";
    public string HitEffect = "";

    /// <summary>Duration of the hit effect in seconds.</summary>
    public float HeTime = 2f;
    public string HitTerrainEffect = "";
    public float HteTime = 2f;
    public HitEffectDir HeDir = HitEffectDir.ReflectionDir;
    public FunctionRes[] DestroyFunctions = [];
    public string DestroyAudio = "";
    public string DestroyEffect = "";
    public float DeTime = 2f;
    public DestroyEffectDir DeDir;
    public string StartEffect = "";
    public float SeTime;
    public long StartEffectOffset;

    public bool CheckFlag(BulletFlag flag) => (Flags & flag) != 0;
}
