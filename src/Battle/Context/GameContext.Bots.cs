namespace Skirmish.Battle;

/// <content>How bots rate targets. Higher priorities win.</content>
public partial class GameContext
{
    private const long NearlyDead = FixedMath.One / 10;

    // Skills on cooldown start to count this long before they are ready. Skills in use count for this long after their start.
    private const int SoonReadyMs = 3000;

    public virtual Type PlayerAiScriptType => typeof(AiPlayerCommon);

    /// <summary>If true, bots also fight nearby enemies on their way to the target of the mode.</summary>
    public virtual bool WantsFights => false;

    /// <summary>The entity that the bot should pursue in this mode. Returns false if there is none.</summary>
    public virtual bool GetGameTargetInfo(Entity srcEnt, out Entity? targetEnt, out long radius, out int priority)
    {
        targetEnt = null;
        radius = 0;
        priority = 0;
        return false;
    }

    /// <summary>Targets that are nearly dead have the highest priority.</summary>
    public virtual int GetAttackPriority(Entity srcEnt, Entity? targetEnt) =>
        targetEnt == null ? 0
        : IsNearlyDead(targetEnt) ? int.MaxValue
        : RateTarget(srcEnt, targetEnt);

    /// <summary>Prefers near targets, and players to other units.</summary>
    protected virtual int RateTarget(Entity srcEnt, Entity targetEnt)
    {
        var distance = (int)(GetDistance(srcEnt, targetEnt) / FixedMath.One);
        if (distance > 20)
            return 0;

        return targetEnt.Unit is ComPlayerUnit ? 100 - 5 * distance : 20 - distance;
    }

    /// <summary>Combines the entity's health and its available skills.</summary>
    public virtual long GetEntityThreat(Entity ent)
    {
        var threat = ent.Attr.GetAttrRatio(AttrType.Hp) * (ent.OwnerPlayer is { IsCtrling: true } ? 24 : 8);
        if (ent.Skill is not { } skills || ent.Abnormity.Check(EntityAbnormityType.ForbidSkill))
            return threat;

        for (var i = 0; i < skills.Slots.Count; i++)
        {
            // The last slot contains the strongest skill.
            var weight = i == skills.Slots.Count - 1 ? 3 * FixedMath.One : FixedMath.One;
            if (skills.Slots[i].Skill is { } skill)
                threat += GetSkillThreat(skill, weight);
        }

        return threat;
    }

    /// <summary>How urgently the entity needs to recover, from 0 to 100.</summary>
    public virtual int GetRecoverPriority(Entity srcEnt, Entity recoverEnt) =>
        100 - (int)(srcEnt.Attr.GetAttrRatio(AttrType.Hp) * 100 / FixedMath.One);

    /// <summary>100 at the entity's position, 0 from twice its view distance.</summary>
    public virtual int GetCollectionPriority(Entity srcEnt, Entity collectionEnt)
    {
        var range = 2 * srcEnt.Attr.GetAttrValue(AttrType.ViewDistance);
        return (int)Math.Max(0, 100 - FixedMath.Quotient(GetDistance(srcEnt, collectionEnt) * 100, range));
    }

    /// <summary>A team's estimated chance to win, relative to the other teams.</summary>
    public virtual long GetTeamWinPower(BattleTeam team) => 50;

    private static bool IsNearlyDead(Entity entity) =>
        entity.Unit != null && entity.Attr.GetAttrRatio(AttrType.Hp) < NearlyDead;

    private static long GetDistance(Entity a, Entity b) => a.Transform2D.Pos.Distance(b.Transform2D.Pos);

    private static long GetSkillThreat(Skill skill, long weight) => skill switch
    {
        { MaxStoreCount: >= 1 } => weight * skill.CurStoreCount / skill.MaxStoreCount,
        { State: SkillState.Ready } => weight,
        { State: SkillState.Using } => weight * Math.Max(0, SoonReadyMs - skill.CurStateLastTimeMs) / (2 * SoonReadyMs),
        { State: SkillState.Cooldown } => weight * Math.Max(0, SoonReadyMs - skill.CdLeftTimeMs) / SoonReadyMs,
        _ => 0,
    };
}
