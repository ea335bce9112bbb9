namespace Skirmish.Battle;

/// <summary>Each camp tries to bring the other camp's flag to its own base.</summary>
[GameMode(GameMode.Flag)]
public class FlagModeContext : GoalModeContext<FlagModeConfig>
{
    private const int CarrierPriority = 100;

    // On its way to the flag, a bot only fights enemies that are less than two cells away.
    private const int RunnerPriority = 90;

    /// <summary>Raised with the player who delivered the enemy's flag.</summary>
    public Action<BattlePlayer>? PlayerScoreCallback;
    public Action<BattlePlayer>? PlayerReturnFlagCallback;
    public Action<BattlePlayer>? PlayerRobFlagCallback;

    private readonly PoolObjectHandle<ComFlagBase>[] _flagBaseAry = new PoolObjectHandle<ComFlagBase>[2];

    public override Type PlayerAiScriptType => typeof(AiPlayerFlag);

    public void AddFlagBase(ComFlagBase flagBase) => _flagBaseAry[SlotOf(flagBase.Entity.CampId)] = flagBase;
    public void RemoveFlagBase(ComFlagBase flagBase) => _flagBaseAry[SlotOf(flagBase.Entity.CampId)] = null;

    public ComFlagBase? GetFlagBase(uint campId) => _flagBaseAry[SlotOf(campId)].Value;
    public Entity? GetFlag(uint campId) => GetFlagBase(campId)?.Flag;

    public override bool GetGameTargetInfo(Entity srcEnt, out Entity? targetEnt, out long radius, out int priority)
    {
        targetEnt = GetFlag(GameCommon.OtherCamp(srcEnt.CampId));
        radius = 0;
        priority = targetEnt == null ? 0
            : targetEnt.DirectOwner == srcEnt ? CarrierPriority
            : IsNearestOfCamp(srcEnt, targetEnt) ? RunnerPriority
            : 0;
        return targetEnt != null;
    }

    /// <summary>The player who has stolen the camp's flag has the highest priority.</summary>
    public override int GetAttackPriority(Entity srcEnt, Entity? targetEnt) =>
        targetEnt != null && GetFlag(srcEnt.CampId)?.DirectOwner == targetEnt ? int.MaxValue : base.GetAttackPriority(srcEnt, targetEnt);

    public void OnRobFlag(BattlePlayer player, Entity flagBase) => PlayerRobFlagCallback.Raise(player);

    public void OnReturnFlag(BattlePlayer player, Entity entity)
    {
        player.Stat.IncStat(Msg.CONDTYPE.BackFlag, 1);
        PlayerReturnFlagCallback.Raise(player);
    }

    public void OnDeliverFlag(Entity flag)
    {
        var scoringCamp = GameCommon.OtherCamp(flag.CampId);
        AddGoal(scoringCamp);
        if (flag.GetOwnerEntity()?.OwnerPlayer is { } player)
        {
            player.Stat.ModeStat.Flag_DeliverCnt++;
            PlayerScoreCallback.Raise(player);
        }

        GetFlagBase(scoringCamp)?.OnScore();
        GetFlagBase(flag.CampId)?.ResetFlag();
    }

    protected override void OnInitialize() => PlayerMgr.PlayerDeathCallback += OnPlayerDeath;
    protected override void OnUninitialize() => PlayerMgr.PlayerDeathCallback -= OnPlayerDeath;

    protected override void AddModeScore()
    {
        foreach (var player in PlayerMgr.PlayerList)
        {
            player.Score += ModeCfg.FlagKillScore * player.Stat.ModeStat.Flag_KillCnt
                + ModeCfg.FlagReturnScore * player.Stat.GetStatValue(Msg.CONDTYPE.BackFlag)
                + ModeCfg.FlagDeliverScore * player.Stat.ModeStat.Flag_DeliverCnt;
        }
    }

    private void OnPlayerDeath(BattlePlayerDeathInfo info)
    {
        if (info.KillerPlayer is not { } killer || !CarriesFlag(info.DeathPlayer))
            return;

        killer.Stat.ModeStat.Flag_KillCnt++;
        if (CarriesFlag(killer))
            killer.Stat.IncStat(Msg.CONDTYPE.FlagKill, 1);
    }

    private bool CarriesFlag(BattlePlayer player) =>
        player.RoleEntity is { } role && (GetFlag(1).GetOwnerEntity() == role || GetFlag(2).GetOwnerEntity() == role);
}
