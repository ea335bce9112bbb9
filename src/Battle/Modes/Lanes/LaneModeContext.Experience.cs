namespace Skirmish.Battle;

/// <content>Distributes experience for kills. Nearby team mates get a share.</content>
public abstract partial class LaneModeContext<TCfg>
{
    private const UnitTypeFlag Special = UnitTypeFlag.Building | UnitTypeFlag.WildMonster | UnitTypeFlag.BossMonster;

    private bool _towerFirstBlood;

    public void AddExp(Entity? target, long exp, Entity? expSource) => target?.GetComponent<ComExpUpgrade>()?.AddExp(exp, expSource);

    private void GainExpOverTime()
    {
        var exp = ModeCfg.ExpIncPerSec * FrameSynchr.MsPerFrame / 1000;
        if (exp <= 0 || Map.GetBornPoint(1) is { Locked: true })
            return;

        foreach (var player in PlayerMgr.PlayerList)
            AddExp(player.RoleEntity, exp, null);
    }

    private void OnUnitDeath(ComGameUnit unit, Entity? causer)
    {
        if (unit is ComPlayerUnit)
        {
            ShareHeroExp(unit.Entity);
            return;
        }

        var exp = unit.UnitMeta.DeathExp;
        if (exp <= 0 || causer == null || PlayerMgr.GetTeam(causer.CampId) is not { } team)
            return;

        var flag = unit.UnitFlag & Special;
        if ((flag & UnitTypeFlag.Building) != 0)
            ShareBuildingExp(unit.Entity, exp, causer, team);
        else if (causer.CampId == unit.Entity.CampId)
            return;
        else if ((flag & UnitTypeFlag.BossMonster) != 0)
            ShareBossExp(unit.Entity, exp, causer, team);
        else if (flag != 0)
            ShareWildMonsterExp(unit.Entity, exp, causer, team);
        else
            ShareSoldierExp(unit.Entity, exp, causer, team);
    }

    private void ShareHeroExp(Entity dead)
    {
        if (dead.OwnerPlayer?.Stat is not { LastDeathKiller: { } killer } victim || PlayerMgr.GetTeam(killer.CampId) is not { } team)
            return;

        var sharers = ObjectPool<List<BattlePlayer>>.DefaultAlloc();
        foreach (var player in team.PlayerList)
        {
            if (player != killer && (victim.LastDeathAssistors.Contains(player) || IsNear(player, dead)))
                sharers.Add(player);
        }

        var exp = GetHeroExp(victim);
        var factor = GetLevelFactor(LevelOf(dead) - LevelOf(killer.RoleEntity));
        var sharedExp = sharers.Count > 0 ? FixedMath.FixMul(exp, ModeCfg.HeroExpDivideRatio) : 0;
        var isFirstBlood = sharers.Count == 0 && killer.Stat.KillNumber == 1 && Statistics.RoleFirstBloodPlayerId == killer.ID;
        AddExp(killer.RoleEntity, FixedMath.FixMul(exp - sharedExp, factor) + (isFirstBlood ? ModeCfg.HeroFirstBloodExp : 0), dead);
        AddExpToAll(sharers, FixedMath.FixMul(sharedExp / Math.Max(sharers.Count, 1), factor), dead);
    }

    /// <summary>Increases with the victim's kills since their last death, and decreases with deaths in a row.</summary>
    private long GetHeroExp(BattlePlayerStat victim)
    {
        var change = victim.LastSurviveKill >= 1
            ? Math.Min(victim.LastSurviveKill, ModeCfg.HeroDeathExpComboKillCnt) * ModeCfg.HeroDeathExpComboKillRatio
            : Math.Min(victim.ComboDeath - 1, ModeCfg.HeroDeathExpComboDeathCnt) * ModeCfg.HeroDeathExpComboDeathRatio;
        return ModeCfg.HeroDeathExp + FixedMath.FixMul(ModeCfg.HeroDeathExp, change);
    }

    /// <summary>Increases if the victim had a higher level than the killer, and decreases if it was lower.</summary>
    private long GetLevelFactor(int levelLead) => FixedMath.One + (levelLead >= 1
        ? ModeCfg.HeroExpLvlRatioUp * Math.Min(levelLead, ModeCfg.HeroExpLvlRatioCntUp)
        : ModeCfg.HeroExpLvlRatioLow * Math.Min(-levelLead, ModeCfg.HeroExpLvlRatioCntLow));

    private void ShareBuildingExp(Entity building, long exp, Entity causer, BattleTeam team)
    {
        if (!_towerFirstBlood)
            exp += FixedMath.FixMul(exp, ModeCfg.TowerFirstBloodExpRatio);
        _towerFirstBlood = true;

        // If a camp destroys its own building, no player is treated as the killer.
        var isEnemyBuilding = building.CampId == 0 || causer.CampId == GameCommon.OtherCamp(building.CampId);
        ShareWithTeam(building, exp, ModeCfg.TowerBuildingDivideRatio, isEnemyBuilding ? causer.OwnerPlayer : null, team);
        foreach (var player in team.PlayerList)
        {
            if (player.RoleEntity != null)
                player.Stat.ModeStat.TowerKillCnt++;
        }
    }

    private void ShareBossExp(Entity boss, long exp, Entity causer, BattleTeam team)
    {
        ShareWithTeam(boss, exp, ModeCfg.BossExpDivideRatio, causer.OwnerPlayer, team);
        foreach (var player in team.PlayerList)
        {
            if (player.RoleEntity == null)
                continue;

            if (boss.ResID == ModeCfg.Boss2ResId)
                player.Stat.ModeStat.Boss2KillCnt++;
            else
                player.Stat.ModeStat.Boss1KillCnt++;
        }
    }

    /// <summary>Every player of the team gets the full experience. The bonus goes to the killer, or is divided if there is none.</summary>
    private void ShareWithTeam(Entity dead, long exp, long bonus, BattlePlayer? killer, BattleTeam team)
    {
        foreach (var player in team.PlayerList)
        {
            var bonusRatio = killer == null ? bonus / team.PlayerList.Count : player == killer ? bonus : 0;
            AddExp(player.RoleEntity, FixedMath.FixMul(exp, FixedMath.One + bonusRatio), dead);
        }
    }

    private void ShareWildMonsterExp(Entity monster, long exp, Entity causer, BattleTeam team)
    {
        var killer = causer.OwnerPlayer;
        if (killer == null)
            exp = FixedMath.FixMul(exp, ModeCfg.WildMonsterExpDivideRatio);

        AddExp(killer?.RoleEntity, exp, monster);
        foreach (var player in team.PlayerList)
        {
            if (player != killer && IsNear(player, monster))
                AddExp(player.RoleEntity, exp, monster);
        }
    }

    private void ShareSoldierExp(Entity soldier, long exp, Entity causer, BattleTeam team)
    {
        var sharers = ObjectPool<List<BattlePlayer>>.DefaultAlloc();
        if (causer.OwnerPlayer is { } killer)
            sharers.Add(killer);
        foreach (var player in team.PlayerList)
        {
            if (player != causer.OwnerPlayer && IsNear(player, soldier))
                sharers.Add(player);
        }

        AddExpToAll(sharers, sharers.Count > 1 ? FixedMath.FixMul(exp, ModeCfg.NormalUnitExpDivideRatio) / sharers.Count : exp, soldier);
    }

    // Each death uses its own list, because a new level can cause another death before all players have their share.
    private void AddExpToAll(List<BattlePlayer> sharers, long exp, Entity dead)
    {
        foreach (var player in sharers)
            AddExp(player.RoleEntity, exp, dead);

        sharers.Clear();
        sharers.RecycleToObjectPool();
    }

    private bool IsNear(BattlePlayer player, Entity dead) =>
        player.RoleEntity is { } role && role.Transform2D.Pos.Distance(dead.Transform2D.Pos) <= ModeCfg.ExpRadius;

    private static int LevelOf(Entity? role) => role?.GetComponent<ComUpgrade>()?.Level ?? 1;
}
