namespace Skirmish.Battle;

/// <summary>
/// A mode in which two camps collect crystals. Players who die drop theirs. A camp wins if it leads with enough crystals until a countdown
/// ends.
/// </summary>
public abstract class CrystalRaceContext<TCfg> : PlayerScoreContext<TCfg>
    where TCfg : CrystalRaceConfig
{
    private const long SearchRadius = 100 * FixedMath.One;
    private const long TargetRadius = 6 * FixedMath.One;
    private const int CrystalPriority = 20;
    private const int DropDistanceInRadii = 6;

    /// <summary>The camp whose countdown is running, 0 for none, and the remaining time.</summary>
    public uint CountDownCamp { get; private set; }
    public int CountDownTimeMs { get; private set; }

    /// <summary>A player with enough crystals to be worth attacking or guarding. Otherwise the nearest crystal.</summary>
    public override bool GetGameTargetInfo(Entity srcEnt, out Entity? targetEnt, out long radius, out int priority)
    {
        base.GetGameTargetInfo(srcEnt, out targetEnt, out radius, out priority);
        foreach (var player in PlayerMgr.PlayerList)
        {
            if (player.RoleEntity is not { Unit.IsAlive: true } role || role == srcEnt)
                continue;

            var value = player.CampId == srcEnt.CampId ? ScoreOf(player) / 2 : ScoreOf(player) + 1;
            if (value > priority)
                (targetEnt, radius, priority) = (role, TargetRadius, value);
        }

        if (priority < 2 && EntityMgr.FindNearestEntity(srcEnt.Transform2D.Pos, SearchRadius, ModeCfg.ScoreResId, null) is { } crystal)
            (targetEnt, radius, priority) = (crystal, 0, CrystalPriority);
        return targetEnt != null;
    }

    public override long GetTeamWinPower(BattleTeam team) => GetCampScore(team.CampId);

    public override void Warmup(GameCreateInfo info)
    {
        base.Warmup(info);
        Warmupper.WarmupEntity(ModeCfg.ScoreResId, 0);
    }

    /// <summary>Players are rated by their crystals. The last attacker of the bot is more important than collecting.</summary>
    protected sealed override int RateTarget(Entity srcEnt, Entity targetEnt)
    {
        if (targetEnt is not { Unit: ComPlayerUnit, OwnerPlayer: { } player })
            return 1;

        var priority = GetAttackPriority(player);
        return srcEnt.Unit?.LastAttacker.Value == targetEnt.Unit ? Math.Max(priority, CrystalPriority + 1) : priority;
    }

    protected abstract int GetAttackPriority(BattlePlayer player);

    /// <summary>The height from which the crystals of a dead player fly away.</summary>
    protected virtual long GetDropHeight(Entity deadEntity) => deadEntity.Transform2D.Height;

    protected override void OnInitialize() => PlayerMgr.PlayerDeathCallback += OnPlayerDeath;
    protected override void OnUninitialize() => PlayerMgr.PlayerDeathCallback -= OnPlayerDeath;

    protected override bool CheckFinish()
    {
        if (base.CheckFinish())
            return true;

        var leader = FindLeader(ModeCfg.CountDownScore, out var bestScore);
        if (leader != CountDownCamp)
        {
            CountDownCamp = leader;
            CountDownTimeMs = bestScore > 0 ? ModeCfg.CountDownTimeSec * 1000 : 0;
            return false;
        }

        if (leader == 0)
            return false;

        CountDownTimeMs = Math.Max(0, CountDownTimeMs - FrameSynchr.MsPerFrame);
        return CountDownTimeMs == 0;
    }

    private void OnPlayerDeath(BattlePlayerDeathInfo info)
    {
        var player = info.DeathPlayer;
        var count = player.ModeScore;
        if (count < 1)
            return;

        player.ChangeModeScore(-count);
        if (player.RoleEntity is { } role)
            DropCrystalFrags(role, count);
    }

    private void DropCrystalFrags(Entity entity, int count)
    {
        var crystal = new EntityCreateInfo { ResId = ModeCfg.ScoreResId, Pos = entity.Transform2D.Pos };
        for (var i = 0; i < count; i++)
            SpawnThrown(crystal, GetDropHeight(entity), DropDistanceInRadii * entity.Physics2D!.Radius);
    }
}
