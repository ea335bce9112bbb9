namespace Skirmish.Battle;

/// <summary>A lane mode in which the bots of a camp attack one lane together late in the battle.</summary>
[GameMode(GameMode.Moba)]
public class MobaModeContext : LaneModeContext<MobaModeConfig>
{
    public override Type PlayerAiScriptType => typeof(AiPlayerMoba);

    protected override RoleChooseType RoleChoice => RoleChooseType.ChooseAtHomeWhenLocked;

    /// <summary>
    /// Chooses the lane with the highest value. It depends on towers, visible heroes, the distance, and the position of the lane.
    /// </summary>
    protected override bool AssignTogether(uint camp)
    {
        var state = StateOf(camp);
        if (state.AvgLvl < ModeCfg.AiLaterStageLvl)
            return false;

        var enemy = StateOf(GameCommon.OtherCamp(camp)).Lines;
        var (chosen, best) = (state.Lines[0], int.MinValue);
        for (var i = 0; i < Math.Min(state.Lines.Count, enemy.Count); i++)
        {
            var value = ModeCfg.AiLineValTowerFactor * CountTowers(enemy[i])
                + ModeCfg.AiLineValHeroFactor * enemy[i].VisiblePlayerCnt
                + ModeCfg.AiLineValEdgeLineFactor * Math.Abs(2 * i - state.Lines.Count)
                + ModeCfg.AiLineValDistFactor * GetMeanDistance(enemy[i], state.FreePlayers);
            if (value > best)
                (chosen, best) = (state.Lines[i], value);
        }

        chosen.DestPlayers.AddRange(state.FreePlayers);
        state.FreePlayers.Clear();
        return true;
    }

    protected override void AddDhcScore()
    {
        foreach (var player in PlayerMgr.PlayerList)
        {
            var stat = player.Stat;
            player.Score += FixedMath.FixMul(stat.PlayerDamage, ModeCfg.HeroDamageScoreFactor)
                + FixedMath.FixMul(stat.TotalDamage - stat.PlayerDamage, ModeCfg.NonHeroDamageScoreFactor)
                + FixedMath.FixMul(stat.PlayerSuffer, ModeCfg.HeroSufferScoreFactor)
                + FixedMath.FixMul(stat.Suffer - stat.PlayerSuffer, ModeCfg.NonHeroSufferScoreFactor)
                + FixedMath.FixMul(stat.PlayerCure, ModeCfg.HeroCurerScoreFactor)
                + FixedMath.FixMul(stat.OtherCure, ModeCfg.NonHeroCurerScoreFactor);
        }
    }

    protected override void AddModeScore()
    {
        foreach (var player in PlayerMgr.PlayerList)
        {
            player.Score += ModeCfg.TowerKillScoreFactor * player.Stat.ModeStat.TowerKillCnt
                + ModeCfg.Boss1KillScoreFactor * player.Stat.ModeStat.Boss1KillCnt
                + ModeCfg.Boss2KillScoreFactor * player.Stat.ModeStat.Boss2KillCnt
                + FixedMath.FixMul(ModeCfg.ExpScoreFactor, player.RoleEntity?.Attr.GetAttrValue(AttrType.Exp) ?? 0);
        }
    }

    // The list starts with the tower near the base, which falls last.
    private static int CountTowers(SoldierLineInfo line)
    {
        var count = 0;
        while (count < line.Towers.Count && line.Towers[count] is { Unit: null or { IsAlive: true } })
            count++;
        return count;
    }

    private int GetMeanDistance(SoldierLineInfo line, List<BattlePlayer> players)
    {
        var sum = 0L;
        foreach (var player in players)
        {
            var pos = player.RoleEntity?.Transform2D.Pos ?? Map.GetBornPointCenter(player.CampId);
            sum += line.LineEndPos.Distance(pos);
        }
        return (int)(sum / (players.Count * FixedMath.One));
    }
}
