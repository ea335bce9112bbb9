namespace Skirmish.Battle;

/// <content>Statistics of the fights: damage, healing, skills, and which other players were involved.</content>
public partial class BattlePlayer
{
    /// <summary>Called with the player and the unit that they damaged.</summary>
    public Action<BattlePlayer, ComGameUnit>? AttackCallback;

    public void RecordBeAttackByPlayer(BattlePlayer player)
    {
        if (player.CampId != CampId)
            RecordAction(player, Stat.AtkerList);
    }

    public void RecordObstructByPlayer(BattlePlayer player)
    {
        if (player.CampId != CampId)
            RecordAction(player, Stat.ObstructList);
    }

    public void RecordAssistByPlayer(BattlePlayer player)
    {
        if (player.CampId == CampId && player != this)
            RecordAction(player, Stat.AssistList);
    }

    /// <summary>Lists each player once, in the order of their first action, with the frame of the last one.</summary>
    private void RecordAction(BattlePlayer player, List<BattlePlayerActionStat> actList)
    {
        var action = new BattlePlayerActionStat(player, CurrentFrame);
        for (var i = 0; i < actList.Count; i++)
        {
            if (actList[i].Player != player)
                continue;

            actList[i] = action;
            return;
        }

        actList.Add(action);
    }

    private void OnDamage(Entity? source, ComGameUnit target, ref AttackInfo atkInfo)
    {
        Stat.TotalDamage += atkInfo.Damage;
        if (target is ComPlayerUnit)
        {
            Stat.PlayerDamage += atkInfo.Damage;
        }
        else if (GameCommon.Check(UnitTypeFlag.Building, target.UnitFlag))
        {
            Stat.BuildingDamage += atkInfo.Damage;
        }
        else
        {
            Stat.MonsterDamage += atkInfo.Damage;
            if (GameCommon.Check(UnitTypeFlag.SoldierMonster, target.UnitFlag))
                Stat.SoliderDamage += atkInfo.Damage;
        }

        AttackCallback.Raise(this, target);
    }

    /// <summary>Counts only the hit points that were actually restored, and not the healing of the player's own character.</summary>
    private void OnCure(Entity? source, ComGameUnit target, uint groupId, long deltaVal, long overVal)
    {
        if (CtrlEntity == null || target.Entity == CtrlEntity)
            return;

        if (target is ComPlayerUnit)
            Stat.PlayerCure += deltaVal;
        else
            Stat.OtherCure += deltaVal;
    }

    private void OnSuffer(Entity sufferEnt, Entity? atkEnt, ref AttackInfo info)
    {
        Stat.Suffer += info.Damage;
        if (atkEnt?.OwnerPlayer is not { } attacker)
            return;

        RecordBeAttackByPlayer(attacker);
        Stat.PlayerSuffer += info.Damage;
    }

    private void RecordUseSkill(Skill skill)
    {
        switch (skill.Res.St)
        {
            case SkillType.Normal:
                Stat.MaxUseSkillLvl = Math.Max(Stat.MaxUseSkillLvl, skill.Res.Lvl);
                Stat.SkillCastlCnt++;
                break;

            case SkillType.Ultimate:
                Stat.SkillCastlCnt++;
                Stat.UltimateSkillCastCnt++;
                break;
        }
    }
}
