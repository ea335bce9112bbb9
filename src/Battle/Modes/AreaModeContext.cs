namespace Skirmish.Battle;

/// <summary>A mode in which the camps fight for a target. Kills near the target give additional score.</summary>
public abstract class AreaModeContext<TCfg> : GameContext<TCfg>
    where TCfg : GameModeConfig
{
    protected abstract bool IsNearTarget(Entity entity);

    protected override void OnInitialize() => PlayerMgr.PlayerDeathCallback += OnPlayerDeath;
    protected override void OnUninitialize() => PlayerMgr.PlayerDeathCallback -= OnPlayerDeath;

    protected int DistanceTo(Entity entity, Entity target) =>
        (int)(entity.Transform2D.Pos.Distance(target.Transform2D.Pos) / FixedMath.One);

    /// <summary>Adds score for the time that the players fought near the target, and for their kills there.</summary>
    protected void AddFightScore(long secondScore, long killScore)
    {
        foreach (var player in PlayerMgr.PlayerList)
        {
            var stat = player.Stat.ModeStat;
            player.Score += secondScore * stat.Area_FightTimeMs / 1000 + killScore * stat.Area_FightKillCnt;
        }
    }

    private void OnPlayerDeath(BattlePlayerDeathInfo info)
    {
        if (info.KillerPlayer is not { } killer)
            return;

        var isVictimNear = IsNearTarget(info.DeathPlayer);
        if (isVictimNear || IsNearTarget(killer))
            killer.Stat.ModeStat.Area_FightKillCnt++;
        if (isVictimNear)
            killer.Stat.IncStat(Msg.CONDTYPE.AreaKill, (int)Mode, 1);
    }

    private bool IsNearTarget(BattlePlayer player) => player.RoleEntity is { } role && IsNearTarget(role);
}
