namespace Skirmish.Battle;

/// <summary>A lane battle with crystals: heroes drop and deliver them, and enough of them call up a wave.</summary>
[GameMode(GameMode.Moba2)]
public class Moba2ModeContext : LaneModeContext<Moba2ModeConfig>, IScoreMonitor
{
    private const int SpillRadii = 6;
    private const long SpillHeight = 2 * FixedMath.One;

    public Action? MechanismBeginCallback;

    /// <summary>The wave that is under way.</summary>
    public PoolObjectHandleList<Entity> MechanismEntityList { get; } = [];
    public PoolObjectHandleList<Entity> ScoreDeliverEntityList { get; } = [];

    private readonly int[] _campBatch = new int[2];
    private readonly int[] _campScore = new int[2];

    public override Type PlayerAiScriptType => typeof(AiPlayerMoba2);

    /// <summary>Whose wave is under way, 0 for none.</summary>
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

    /// <summary>Crystals that somebody delivered, which teaches it something too.</summary>
    public void ChangeCampScore(int score, Entity ent)
    {
        if (ent.CampId is not (1 or 2))
            return;

        _campScore[ent.CampId - 1] += score;
        AddExp(ent, score * ModeCfg.DeliverScoreExp, null);
    }

    /// <summary>What the camp's next wave costs.</summary>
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

    // One in a frame: camp 1 goes first.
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

    /// <summary>One more out of each lane's last spawner. Nobody delivers meanwhile.</summary>
    private void OnMechanismBegin()
    {
        foreach (var line in StateOf(CurMechanismCamp).Lines)
        {
            if (line.Spawners is [.., var last])
                MechanismEntityList.Add(last.CreateOne());
        }
        SwitchDelivery(false);
        MechanismBeginCallback.Raise();
    }

    private void OnMechanismFinish()
    {
        MechanismEntityList.Clear();
        SwitchDelivery(true);
    }

    private void SwitchDelivery(bool on)
    {
        for (var i = 0; i < ScoreDeliverEntityList.Count; i++)
            ScoreDeliverEntityList[i]?.Physics2D?.ModifySelfEnable(on);
    }

    /// <summary>What the dead one carried stays its camp's; a few more are the enemy's.</summary>
    private void OnPlayerDeath(BattlePlayerDeathInfo info)
    {
        var player = info.DeathPlayer;
        var carried = player.ModeScore;
        player.ChangeModeScore(-carried);
        if (player.RoleEntity is not { } role)
            return;

        DropCrystalFrags(role, carried, player.CampId);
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

    private void DropCrystal(Entity entity, uint kind, uint camp) => ThrowOut(
        new() { ResId = kind, CampId = camp, Pos = entity.Transform2D.Pos }, SpillHeight, SpillRadii * entity.Physics2D!.Radius);
}
