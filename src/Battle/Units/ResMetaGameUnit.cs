namespace Skirmish.Battle;

public class ResMetaGameUnit
{
    public UnitTypeFlag UnitFlag;
    public long CameraRadius;
    [Range(0, 60_000)] public int BornTimeMs;
    public string BornRes = "";
    public float BornResTime = 2.0f;
    [Range(0, 60_000)] public int DeathTimeMs = 500;
    public long DeathExp;
    public string DeathRes = "";
    public Vector2d DeathResOffset;
    public float DeathResTime = 1.0f;
    public string DeathAudio = "";
    public bool DestroyOnDead = true;
    public FunctionRes[] DieFn = [];
    [FixedNumber(Ranged = true, Min = FixedMath.One, Max = 100_000 * FixedMath.One)] public long MaxHp = 100_000_000;
    public long HpRecoverRatio;
    public long AvoidBeAttackDist;
    public TargetFilterRes[] EnemyFilter = [];
    public long ViewDistance = 10_000_000;
    public long TargetTraceDist = 8_000_000;
    public UnitSelectionPriorty Sri;
    [Range(1, 60_000)] public int AiUpdateItvls = 500;
    [ResId(typeof(BuffRes))] public uint SoldierBuffId;
    public long SoldierRadius = 5_000_000;
}
