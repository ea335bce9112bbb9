namespace Skirmish.Battle;

/// <content>Kills, deaths and assists.</content>
public partial class BattlePlayer
{
    /// <summary>Called with the player and the victim.</summary>
    public Action<BattlePlayer, BattlePlayer>? KillCallback;
    public Action<BattlePlayer, BattlePlayer>? AssistCallback;

    /// <summary>Called with the player and the killer.</summary>
    public Action<BattlePlayer, BattlePlayer?>? DeathCallback;
    public Action<BattlePlayer>? ReviveCallback;

    public int LastDieTimeMs { get; private set; }

    /// <summary>The id of the player who killed this one last. 0 for none.</summary>
    public uint KillerIdx { get; private set; }

    /// <summary>Called when the role entity dies, before the unit handles its death.</summary>
    public void ProcessBeKilled(DeathReason reason, Entity? causer)
    {
        var startFrame = CurrentFrame - GameConfig.KillThreshTimeMs / Context.FrameSynchr.MsPerFrame;
        var killer = causer?.OwnerPlayer ?? FindLatestAttacker(startFrame);
        var assistors = Stat.LastDeathAssistors;
        Stat.LastDeathKiller = killer;
        assistors.Clear();
        if (killer != null)
        {
            CollectAssistors(killer, startFrame, assistors);
            killer.ProcessKill(this, reason);
            foreach (var assistor in assistors)
                assistor.ProcessAssist(this);
        }

        ProcessDeath(killer, reason);
        Context.PlayerMgr.PlayerDeathCallback.Raise(new()
        {
            DeathPlayer = this,
            Reason = reason,
            Causer = causer,
            KillerPlayer = killer,
            Assistors = assistors,
        });
    }

    /// <summary>Called when the death of the role entity has ended.</summary>
    public bool OnUnitDieEnd(ComGameUnit unit)
    {
        LastDieTimeMs = (int)Context.FrameSynchr.CurrentTimeMs;
        return Context.ProcessPlayerUnitDieEnd(unit as ComPlayerUnit);
    }

    public void ProcessRevive()
    {
        // ObstructList is kept, because old entries expire anyway.
        Stat.AtkerList.Clear();
        Stat.AssistList.Clear();
        DestroyTmpEntity();
        ReviveCallback.Raise(this);
    }

    /// <summary>If several players attacked in the same frame, returns the one who attacked first in this life.</summary>
    private BattlePlayer? FindLatestAttacker(int startFrame)
    {
        var latest = default(BattlePlayerActionStat);
        foreach (var action in Stat.AtkerList)
        {
            if (action.Frame >= startFrame && (latest.Player == null || action.Frame > latest.Frame))
                latest = action;
        }

        return latest.Player;
    }

    /// <summary>Collects the players who damaged or weakened the victim, and those who supported the killer.</summary>
    private void CollectAssistors(BattlePlayer killer, int startFrame, List<BattlePlayer> assistList)
    {
        CollectAssistors(killer.Stat.AssistList, killer, startFrame, assistList);
        CollectAssistors(Stat.AtkerList, killer, startFrame, assistList);
        CollectAssistors(Stat.ObstructList, killer, startFrame, assistList);
    }

    private static void CollectAssistors(
        List<BattlePlayerActionStat> actions, BattlePlayer killer, int startFrame, List<BattlePlayer> assistList)
    {
        foreach (var (player, frame) in actions)
        {
            if (frame < startFrame || player == killer || assistList.Contains(player))
                continue;

            assistList.Add(player);
            CollectAssistors(player.Stat.AssistList, killer, startFrame, assistList);
        }
    }

    private void ProcessKill(BattlePlayer victim, DeathReason reason)
    {
        Stat.AddKill(CurrentFrame, Context.FrameSynchr.MsPerFrame);
        if (reason == DeathReason.Terrain)
            Stat.TerrainKillNumber++;
        if (victim.Stat.AtkerList.Count <= 1)
            Stat.SingleKill++;

        CountInRole(static stat => stat.Kill++);
        CountBuffs(RoleEntity, eBuffRecordFlag.Kill, Msg.CONDTYPE.BuffKill);
        if (Context.Map.IsInSelfBornPoint(victim.RoleEntity))
            Stat.IncStat(Msg.CONDTYPE.KillInEnemyBase, 1);
        if (CtrlEntity?.ResID == GameConfig.Instance.SurvivalMode.GhostResId)
            Stat.IncStat(Msg.CONDTYPE.EscapeDeathKill, 1);

        KillCallback.Raise(this, victim);
    }

    private void ProcessAssist(BattlePlayer victim)
    {
        Stat.AssistNumber++;
        CountInRole(static stat => stat.Assist++);
        AssistCallback.Raise(this, victim);
    }

    private void ProcessDeath(BattlePlayer? killer, DeathReason reason)
    {
        Stat.AddDeath();
        if (killer != null)
        {
            KillerIdx = killer.ID;
            killer.CountBuffs(RoleEntity, eBuffRecordFlag.Death, Msg.CONDTYPE.KillBuffEnemy);
        }

        CountInRole(static stat => stat.Death++);
        Context.Statistics.ProcessPlayerDeath(reason, killer);
        DeathCallback.Raise(this, killer);
    }

    /// <summary>Role statistics only count the time in which a human controls the player.</summary>
    private void CountInRole(Action<PlayerRoleStat> count)
    {
        if (!IsCtrling || RoleId == 0)
            return;

        count(Stat.GetRoleStat(RoleId, true)!);
        count(Context.Statistics.GetRoleStat(CampId, RoleId, true)!);
    }

    /// <summary>Counts the buffs that have the given flag.</summary>
    private void CountBuffs(Entity? entity, eBuffRecordFlag flag, Msg.CONDTYPE condition)
    {
        if (entity == null)
            return;

        foreach (var buff in entity.Buff.BuffList)
        {
            if ((buff.Res.RecordFlag & flag) != 0)
                Stat.IncStat(condition, (int)buff.ResId, 1);
        }
    }
}
