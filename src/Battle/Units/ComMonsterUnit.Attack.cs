/*
 * Controls a monster in the Attack state. Each AI update first settles the target, then lets a
 * skill act, and uses the weapon if no skill is in use or was cast. Updates without a target add
 * up until the monster returns to Idle.
 */
namespace Skirmish.Battle;

/// <content>Fighting: uses a skill if one is ready, and the weapon otherwise.</content>
public partial class ComMonsterUnit
{
    private bool CanChase => MonsterMeta.TargetTraceDist > 0;

    protected override void AiEnterAttack() => _oocTimeMs = 0;

    protected override void AiUpdateAttack()
    {
        if (RefreshAttackTarget(SearchCenter) is not { } target)
        {
            // Counts by the AI interval. Starting from 0 with an interval of 200 and a limit of
            // 1000, the fifth update without a target leads to Idle.
            _oocTimeMs += MonsterMeta.AiUpdateItvls;
            if (_oocTimeMs >= MonsterMeta.OocTimeMs)
                ChangeAiState(AiState.Idle);
            return;
        }

        // Comes before the weapon check, so a monster without a weapon can still cast.
        var usesSkill = Entity.Skill != null && UpdateSkills(Entity.Skill, target.Entity);
        if (Entity.WeaponCtrl is not { CurrentWeapon: { } weapon } weapons)
            return;

        if (usesSkill)
            weapons.IsPressed = false;
        else
            AttackWithWeapon(weapons, weapon, target.Entity, CanChase);
    }

    protected override void AiExitAttack()
    {
        Move?.StopMove();
        ClearAttacker();
    }

    protected override ComGameUnit? SearchTarget(Vector2d center) =>
        CheckFlag(MonsterAiFlag.RandomSelectTarget) ? FindRandomEnemyUnit(center, TargetFindRadius) : base.SearchTarget(center);

    /// <summary>Returns true if a skill is in use or was just cast.</summary>
    private bool UpdateSkills(ComSkill skills, Entity target)
    {
        Skill? candidate = null;
        for (var i = 0; i < skills.Slots.Count; i++)
        {
            if (skills.Slots[i].Skill is not { } skill)
                continue;

            if (skill.State == SkillState.Using)
            {
                MoveDuringSkill(skill, target);
                return true;
            }

            // A later ready skill replaces an earlier one. The loop goes on because a skill in
            // use, in whatever slot, takes precedence over a new cast.
            if (skill.State == SkillState.Ready && skill.CanUse && skill.Res.AiCastProb > 0)
                candidate = skill;
        }

        return candidate != null && TryCast(candidate, target);
    }

    private void MoveDuringSkill(Skill skill, Entity target)
    {
        // Stops at nine tenths of the range, for example 9 of 10, so a small step of the target
        // does not put it out of reach again.
        if (CanChase && GameCommon.Check(skill.CampType, Entity, target) && !IsWithin(target, skill.CastDistance))
            Chase(target, skill.CastDistance * 9 / 10);
        else
            Move?.StopMove();
    }

    private bool TryCast(Skill skill, Entity target)
    {
        var castTarget = skill.CastType == CastType.Self ? Entity : target;
        var hasRange = skill.CastDistance != 0;
        // A distance of 0 means no range check: the skill is cast from here without stopping.
        // Otherwise the enemy must be in range even if the monster casts on itself.
        if (hasRange && CanChase && !(IsWithin(target, skill.CastDistance) && skill.CanCastAtCurrentPos(castTarget)))
        {
            Chase(target, 0);
            // The skill was not cast, so the caller may use the weapon in this update.
            return false;
        }

        if (hasRange)
            Move?.StopMove();

        skill.AiCastSkill(castTarget, 0);
        return true;
    }
}
