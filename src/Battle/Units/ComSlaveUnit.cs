/*
 * Runs a summoned creature through the states idle, attack and follow, with its leash and target
 * search centred on the owner. Idle picks a target with FindTarget and fights it, and attack casts
 * a skill, chases or shoots until no target is left. Both switch to follow beyond FollowMaxRadius,
 * and follow ends within FollowMinRadius. The gap between the two radii keeps the creature from
 * flipping between states at one border.
 */
namespace Skirmish.Battle;

/// <summary>A creature that protects its owner. It attacks enemies near the owner, and returns when it is too far away.</summary>
[ResMeta(typeof(ResSlaveUnit))]
[RequireCom(typeof(ComMovement))]
public class ComSlaveUnit : ComGameUnit
{
    private const int IdleBeforeFollowMs = 1500;
    private const int FollowIntervalMs = 300;

    private int _idleStartFrame;
    private int _lastFollowFrame;

    /// <summary>
    /// Null if the unit's record has another type. The idle, attack and follow updates rely on it
    /// being set.
    /// </summary>
    public ResSlaveUnit? SlaveMeta => UnitMeta as ResSlaveUnit;

    protected override UnitTypeFlag InternalUnitFlag => UnitTypeFlag.Monster | UnitTypeFlag.SummonMonster;

    /// <summary>The position of the owner, or its own if it has none.</summary>
    private Vector2d OwnerPos => Entity.GetOwnerEntity().Transform2D.Pos;

    protected override int PriorityEnemyFilter(Entity ent, int minPriority) =>
        ent.Abnormity.Check(EntityAbnormityType.AvoidBeAttack) ? -1 : base.PriorityEnemyFilter(ent, minPriority);

    protected override bool CanKeepSelecting(Entity target) => CheckSelectionIgnoreLayer(target);

    protected override void AiEnterIdle() => _idleStartFrame = FrameSynchr.CurrentFrame;

    protected override void AiUpdateIdle()
    {
        // Distance comes first, so a creature that is too far away returns even if an enemy is
        // near. Between the two radii it still looks for targets, and walks back only after 1500
        // ms of idling.
        if (IsFarFromOwner(SlaveMeta!.FollowMaxRadius))
            ChangeAiState(AiState.Follow);
        else if (FindTarget() is { } target)
            Fight(target);
        else if (FrameSynchr.MsSince(_idleStartFrame) > IdleBeforeFollowMs && IsFarFromOwner(SlaveMeta.FollowMinRadius))
            ChangeAiState(AiState.Follow);
    }

    protected override void AiEnterAttack() => Move?.StopMove();

    protected override void AiUpdateAttack()
    {
        // Checked before the target is refreshed, so a chase is given up as soon as it leads too
        // far from the owner.
        if (IsFarFromOwner(SlaveMeta!.FollowMaxRadius))
            ChangeAiState(AiState.Follow);
        else if (RefreshAttackTarget(OwnerPos) is { } target)
            Attack(target.Entity);
        else
            ChangeAiState(AiState.Idle);
    }

    protected override void AiExitAttack() => Move?.StopMove();

    protected override void AiEnterFollow() => UpdateFollowPath();

    protected override void AiUpdateFollow()
    {
        if (!IsFarFromOwner(SlaveMeta!.FollowMinRadius))
            ChangeAiState(AiState.Idle);
        else if (FrameSynchr.MsSince(_lastFollowFrame) > FollowIntervalMs)
            UpdateFollowPath();
    }

    protected override void AiExitFollow() => Move?.StopMove();

    private ComGameUnit? FindTarget()
    {
        // A living lock target wins over an attacker, and an attacker worth fighting back wins
        // over the nearest enemy.
        if (LockTarget.Value.IsLiving())
            return LockTarget;

        return LastAttacker.Value is { } attacker && ShouldFightBack(attacker)
            ? attacker
            : FindNearestEnemyUnit(OwnerPos, TargetFindRadius);
    }

    /// <summary>Only reacts to attacks of the last frame, by attackers near the owner.</summary>
    private bool ShouldFightBack(ComGameUnit attacker) =>
        attacker.IsLiving()
        && FrameSynchr.CurrentFrame - LastBeAttackFrame <= 1
        && CheckSelectionIgnoreLayer(attacker.Entity)
        && attacker.Entity.Transform2D.Pos.Distance(OwnerPos) - attacker.Entity.Physics2D!.Radius <= TargetLoseRadius;

    private void Attack(Entity target)
    {
        // Skills come before the weapon. A unit without skills, or whose skill was not cast, goes
        // on to shoot in the same update.
        var isBusy = Entity.Skill != null && UpdateSkills(Entity.Skill, target);
        if (isBusy || Entity.WeaponCtrl is not { CurrentWeapon: { } weapon } weapons)
            return;

        if (!CanShoot(weapon, target))
        {
            Chase(target, PathStopDist);
            return;
        }

        // Its weapons fire without IsPressed, because their control mode is Auto.
        Move?.StopMove();
        weapons.WeaponDir = Vector2d.Zero;
    }

    /// <summary>Returns true if a skill is in use or was just cast. Only considers the first skill that is not on cooldown.</summary>
    private bool UpdateSkills(ComSkill skills, Entity target)
    {
        for (var i = 0; i < skills.Slots.Count; i++)
        {
            // The first skill in use or ready decides the result. If it is ready but out of range,
            // later slots are not tried in this update.
            if (skills.Slots[i].Skill is { State: SkillState.Using or SkillState.Ready } skill)
                return skill.State == SkillState.Using || TryCast(skill, target);
        }

        return false;
    }

    private bool TryCast(Skill skill, Entity target)
    {
        // Needs no range check, because the creature itself is the target.
        if (skill.CastType == CastType.Self)
        {
            skill.AiCastSkill(Entity, 0);
            return true;
        }

        if (!IsWithin(target, skill.CastDistance))
        {
            // Approaches to 90% of the range, for example 4500 for a range of 5000, so that the
            // target is not right at the limit on arrival.
            Chase(target, skill.CastDistance * 9 / 10);
            return false;
        }

        Move?.StopMove();
        // Such a skill is not cast here, and false leaves the turn to the weapon.
        if (skill.CastType == CastType.None)
            return false;

        skill.AiCastSkill(target, 0);
        return true;
    }

    /// <summary>Moves to the next corner of the path to the owner.</summary>
    private void UpdateFollowPath()
    {
        _lastFollowFrame = FrameSynchr.CurrentFrame;
        var from = FixedMathUtility.ToShortVec2(Entity.Transform2D.Pos);
        // Only the next corner is approached, so this must be called repeatedly to get round
        // obstacles.
        var corner = Entity.GameContext.Map.GetNextConor(from, FixedMathUtility.ToShortVec2(OwnerPos));
        Move?.MoveToPosition(corner.Center);
    }

    /// <summary>
    /// Compares squares, which avoids a square root. Exactly at the radius is not far, and without
    /// an owner the distance is 0, so the creature never follows.
    /// </summary>
    private bool IsFarFromOwner(long radius) => Entity.Transform2D.Pos.SqrDistance(OwnerPos) > FixedMath.FixSquare(radius);
}
