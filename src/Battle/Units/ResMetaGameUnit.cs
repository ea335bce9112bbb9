namespace Skirmish.Battle;

public class ResMetaGameUnit
{
    public UnitTypeFlag UnitFlag;
    public long CameraRadius;
    public int BornTimeMs;
    public string BornRes = "";
    public float BornResTime = 2.0f;
    public int DeathTimeMs = 500;
    public long DeathExp;
    public string DeathRes = "";
    public Vector2d DeathResOffset;
    public float DeathResTime = 1.0f;
    public string DeathAudio = "";
    public bool DestroyOnDead = true;
    public FunctionRes[] DieFn = [];
    public long MaxHp = 100_000_000;
    public long HpRecoverRatio;
    public long AvoidBeAttackDist;
    public TargetFilterRes[] EnemyFilter = [];
    public long ViewDistance = 10_000_000;
    public long TargetTraceDist = 8_000_000;
    public UnitSelectionPriorty Sri;
    public int AiUpdateItvls = 500;
    [ResId(typeof(BuffRes))] public uint SoldierBuffId;
    public long SoldierRadius = 5_000_000;
}
