namespace Skirmish.Battle;

/// <content>The score is updated during the battle: for killed monsters, for fast batches, and as a penalty for deaths.</content>
public partial class DefenseModeContext
{
    private const long DropRadius = 2 * FixedMath.One;

    /// <summary>A downed player stays on the ground until a team mate helps.</summary>
    public override bool ProcessPlayerUnitDieEnd(ComPlayerUnit? unit)
    {
        if (unit?.Entity.OwnerPlayer is not { } player)
            return false;

        player.Score -= Math.Min(GetDeathPenalty(player.Stat.DeathNumber), player.Score);
        var downedPlayer = player.CreateTmpEntity(ModeCfg.DyingPlayerResId, unit.Entity.Transform2D.Pos, player.GhostSkinId, false);
        Map.AddMapEntity(ModeCfg.DyingPlayerMapEntId, downedPlayer);
        return false;
    }

    protected override void CalcScore()
    {
        foreach (var player in PlayerMgr.PlayerList)
            player.Score /= FixedMath.One;
    }

    // The power becomes very large after many deaths. Compare it first, so that the multiplication cannot overflow.
    private long GetDeathPenalty(int deaths)
    {
        var (min, max) = (ModeCfg.MinDeathScore, ModeCfg.MaxDeathScore);
        var growth = FixedMath.FixPow(FixedMath.One + ModeCfg.DeathScoreGrow, Math.Max(deaths - 1, 0) * FixedMath.One);
        return growth >= FixedMath.FixDiv(max, min) ? max : Math.Max(min, FixedMath.FixMul(min, growth));
    }

    private void OnMonsterDestroy(Entity monster)
    {
        AddScore(IsBoss(monster) ? ModeCfg.BossScore : ModeCfg.MonsterScore);
        DropEntities(monster.Transform2D.Pos);
    }

    /// <summary>Every living player gets the full score, and a bonus for their share of the damage.</summary>
    private void AddScore(long baseScore)
    {
        var award = FixedMath.FixMul(baseScore, FixedMath.One + _curBatchIdx * ModeCfg.BatchScoreGrow);
        var damage = 0L;
        foreach (var player in PlayerMgr.PlayerList)
        {
            if (player.RoleEntity is { Unit.IsAlive: true })
                damage += player.Stat.TotalDamage;
        }
        if (damage <= 0)
            return;

        foreach (var player in PlayerMgr.PlayerList)
        {
            if (player.RoleEntity is not { Unit.IsAlive: true })
                continue;

            var damageFraction = FixedMath.FixDiv(player.Stat.TotalDamage, damage);
            player.Score += FixedMath.FixMul(award, FixedMath.One + FixedMath.FixMul(ModeCfg.PlayerDamageScoreRatio, damageFraction));
        }
    }

    /// <summary>Adds the full bonus if the batch was killed quickly, and less the longer it took.</summary>
    private void AddTimeScore()
    {
        var elapsedMs = (int)FrameSynchr.CurrentTimeMs - _batchStartTimeMs;
        var normalMs = _batchMonsterNormalKillTimeMs;
        var quickMs = normalMs * ModeCfg.BatchTimeScoreDecTime / FixedMath.One;
        var fullScore = FixedMath.FixMul(_batchTotalMonsterScore, ModeCfg.BatchTimeScoreRatio);
        if (elapsedMs <= quickMs)
            AddScore(fullScore);
        else if (elapsedMs < normalMs)
            AddScore(fullScore * (normalMs - elapsedMs) / (normalMs - quickMs));
    }

    private void DropEntities(Vector2d pos)
    {
        if (_batchDropList.Length > 0 && EntityIdWeight.GetRandId(_batchDropList, Random) is > 0 and var id)
            SpawnThrown(new() { ResId = id, Pos = pos }, FixedMath.One, DropRadius);
    }
}
