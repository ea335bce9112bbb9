namespace Skirmish.Battle;

/// <summary>A lane mode with crystals. Heroes drop and deliver them, and enough delivered crystals start a wave.</summary>
[GameMode(GameMode.Moba2)]
public class Moba2ModeContext : LaneModeContext<Moba2ModeConfig>, IScoreMonitor
{
    private const int DropDistanceInRadii = 6;
    private const long DropHeight = 2 * FixedMath.One;

    public Action? MechanismBeginCallback;

    /// <summary>The entities of the current wave.</summary>
    public PoolObjectHandleList<Entity> MechanismEntityList { get; } = [];
    public PoolObjectHandleList<Entity> ScoreDeliverEntityList { get; } = [];

    private readonly int[] _campBatch = new int[2];
    private readonly int[] _campScore = new int[2];

    public override Type PlayerAiScriptType => typeof(AiPlayerMoba2);

    /// <summary>The camp whose wave is active. 0 for none.</summary>
    public uint CurMechanismCamp
    {
        get;
        set
        {
            if (field == value)
                return;

            if (field != 0)
                OnMechanismFinish();
            field = value;
            if (value != 0)
                OnMechanismBegin();
        }
    }

    protected override RoleChooseType RoleChoice => RoleChooseType.ChooseOnStart;

    public int GetCampScore(uint campId) => campId is 1 or 2 ? _campScore[campId - 1] : 0;

    /// <summary>Adds delivered crystals to the camp's score. The entity that delivered them gains experience.</summary>
    public void ChangeCampScore(int score, Entity ent)
    {
        if (ent.CampId is not (1 or 2))
            return;

        _campScore[ent.CampId - 1] += score;
        AddExp(ent, score * ModeCfg.DeliverScoreExp, null);
    }

    /// <summary>The score that the camp needs for its next wave.</summary>
    public int GetCampBatchNeedScore(uint campId)
    {
        var needs = ModeCfg.BatchNeedScore;
        return needs.Length == 0 ? int.MaxValue : needs[Math.Min(_campBatch[campId - 1], needs.Length - 1)];
    }

    public override void Warmup(GameCreateInfo info)
    {
        base.Warmup(info);
        foreach (var crystal in ModeCfg.ScoreRess)
            Warmupper.WarmupEntity(crystal.ResId, 0);
    }

    protected override void OnInitialize()
    {
        PlayerMgr.PlayerDeathCallback += OnPlayerDeath;
        foreach (var entity in EntityMgr.EntityList)
        {
            if (entity.ResID == ModeCfg.ScoreDeliverEntResId)
                ScoreDeliverEntityList.Add(entity);
        }
        base.OnInitialize();
    }

    protected override void OnUninitialize()
    {
        base.OnUninitialize();
        PlayerMgr.PlayerDeathCallback -= OnPlayerDeath;
    }

    protected override void UpdateGame()
    {
        base.UpdateGame();
        if (CurMechanismCamp == 0)
            BeginWave();
        else if (IsWaveGone())
            CurMechanismCamp = 0;
    }

    private bool IsWaveGone()
    {
        MechanismEntityList.Trim();
        return MechanismEntityList.Count == 0;
    }

    // Starts at most one wave per frame. Camp 1 is checked first.
    private void BeginWave()
    {
        for (var camp = 1u; camp <= 2; camp++)
        {
            var need = GetCampBatchNeedScore(camp);
            if (GetCampScore(camp) < need)
                continue;

            _campScore[camp - 1] -= need;
            _campBatch[camp - 1]++;
            CurMechanismCamp = camp;
            return;
        }
    }

    /// <summary>Creates one more entity from the last spawner of each lane. During a wave, crystals cannot be delivered.</summary>
    private void OnMechanismBegin()
    {
        foreach (var line in StateOf(CurMechanismCamp).Lines)
        {
            if (line.Spawners is [.., var last])
                MechanismEntityList.Add(last.CreateOne());
        }
        EnableDelivery(false);
        MechanismBeginCallback.Raise();
    }

    private void OnMechanismFinish()
    {
        MechanismEntityList.Clear();
        EnableDelivery(true);
    }

    private void EnableDelivery(bool enabled)
    {
        for (var i = 0; i < ScoreDeliverEntityList.Count; i++)
            ScoreDeliverEntityList[i]?.Physics2D?.ModifySelfEnable(enabled);
    }

    /// <summary>The crystals that the dead player carried stay with the player's camp. A few additional ones are for the enemy.</summary>
    private void OnPlayerDeath(BattlePlayerDeathInfo info)
    {
        var player = info.DeathPlayer;
        var carriedScore = player.ModeScore;
        player.ChangeModeScore(-carriedScore);
        if (player.RoleEntity is not { } role)
            return;

        DropCrystalFrags(role, carriedScore, player.CampId);
        DropCrystalFrags(role, ModeCfg.DeathDropScore, GameCommon.OtherCamp(player.CampId));
    }

    private void DropCrystalFrags(Entity entity, int count, uint camp)
    {
        while (count > 0 && FindLargest(count) is { } crystal)
        {
            for (; count >= crystal.Score; count -= crystal.Score)
                DropCrystal(entity, crystal.ResId, camp);
        }
    }

    private ScoreResInfo? FindLargest(int count)
    {
        ScoreResInfo? largest = null;
        foreach (var crystal in ModeCfg.ScoreRess)
        {
            if (crystal.Score <= count && crystal.Score > (largest?.Score ?? 0))
                largest = crystal;
        }
        return largest;
    }

    private void DropCrystal(Entity entity, uint resId, uint camp) => SpawnThrown(
        new() { ResId = resId, CampId = camp, Pos = entity.Transform2D.Pos }, DropHeight, DropDistanceInRadii * entity.Physics2D!.Radius);
}
