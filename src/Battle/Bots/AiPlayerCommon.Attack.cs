/*
 * Handles the attack state: UpdateAttack keeps or replaces the target, then looks for a reason to
 * leave, and otherwise casts skills, positions the bot and shoots. Targets are chosen by
 * RefreshAttackTarget, which TryEnterAttack calls from other states and GetOrFindTarget calls when
 * the target is lost. Priorities link the states: the target's priority is the bar that a healing
 * item, mode target or collectable must exceed to end the fight. The bot's level decides how well
 * it tracks targets and when it retreats.
 */
namespace Skirmish.Battle;

/// <content>Chooses targets, keeps a distance to them, and retreats.</content>
public partial class AiPlayerCommon
{
    private const int RecentAttackMs = 1500;

    private PoolObjectHandle<Entity> _attackTarget;
    private long _attackTargetRefreshTime;
    /// <summary>
    /// Serves as the bar during a search and holds the chosen target's priority afterwards.
    /// </summary>
    private int _attackTargetPriority;

    public Entity? CurrentAttackTarget => _attackTarget.Value;

    protected override void EnterAttack()
    {
        if (CurrentAttackTarget is { } target)
            Unit.CurrentAttackTarget = target.Unit;
    }

    protected override void ExitAttack()
    {
        // Both the unit and the weapon control hold a target, so both are cleared. Otherwise the
        // bot could keep aiming at it in the next state.
        Unit.CurrentAttackTarget = default;
        Entity.WeaponCtrl?.AutoAtkTarget = default;
    }

    protected override void UpdateAttack()
    {
        if (GetOrFindTarget() is not { } target)
        {
            ChangeState(PlayerAiState.Idle);
            return;
        }

        // Retreating is checked first, so survival comes before the goals of the mode and items.
        // Each call that returns true has already changed the state, so the rest of the attack
        // must not run.
        if (TryRetreat(target) || TryEnterGamePlay(_attackTargetPriority) || TryEnterCollection(_attackTargetPriority))
            return;

        // While a skill with a cast distance is active, the bot just stays near enough for it and
        // neither casts another nor gives new orders to shoot.
        if (Skill?.ActiveSkill is { CastDistance: not 0 } active)
        {
            Move.PatrolAround(target, 2000, active.AiCastDistance, 1000, false);
            return;
        }

        if (CheckCanCastSkill())
        {
            // The first call aims at the target, the second at the bot itself.
            TryCastSkill(false, target, true, SkillUsage.Attack);
            TryCastSkill(false, Entity, false, SkillUsage.Enhance | SkillUsage.Assist);
        }

        // Use the carried prop when health is low.
        if (Health < LowHealth)
            Entity.GetComponent<ComPropPackage>()?.UseProp(0);

        // Using the mode's skill ends this update, so movement and shooting wait for the next one.
        if (UserModeSkill())
            return;

        KeepDistance(target);
        AutoAttack(target.Unit);
    }

    /// <summary>Like every TryEnter method, returns true if the state changed. The caller then ends its update.</summary>
    protected virtual bool TryEnterAttack(int minPriority)
    {
        // Limits how often other states search for enemies. GetOrFindTarget skips this limit
        // because a bot in a fight needs a new target at once.
        if (!HasPassed(_attackTargetRefreshTime, Config.AttackRefreshTime))
            return false;

        RefreshAttackTarget(minPriority);
        if (CurrentAttackTarget == null)
            return false;

        ChangeState(PlayerAiState.Attack);
        return true;
    }

    protected virtual void RefreshAttackTarget(int minPriority)
    {
        // CheckIsEnemyCollider compares candidates with this field and raises it, so it has to be
        // set before the search.
        _attackTargetPriority = minPriority;
        _attackTargetRefreshTime = Now;
        var found = Context.CollisionMgr.FindNearestInCircle(
            Pos, ScaledSearchRadius, (int)Entity.CampId, CampCheckType.EnemyCamp, (uint)PhysicsLayer.Unit, _isEnemy);
        // Also clears the old target if nothing was found.
        _attackTarget = found?.UserData as Entity;
        if (found != null)
            return;

        _attackTargetPriority = 0;
        // From level 4, a bot that found nobody may still turn on whoever hit it.
        if (Level >= 4)
            TargetRecentAttacker(minPriority);
    }

    protected virtual bool CheckShouldAttackTarget(Entity target) => true;

    /// <summary>Accepts only targets with a higher priority than the best one found so far.</summary>
    private bool CheckIsEnemyCollider(SimCollider collider)
    {
        if (collider.UserData is not Entity target || target.CampId == Entity.CampId
            || target.Unit is not { IsAlive: true } || !Unit.CheckSelection(target) || !CheckShouldAttackTarget(target))
            return false;

        var priority = Context.GetAttackPriority(Entity, target);
        // A tie is rejected. Starting from 3, candidates with 5, 4 and 7 are accepted, rejected
        // and accepted, and the field ends at 7.
        if (priority <= _attackTargetPriority)
            return false;

        _attackTargetPriority = priority;
        return true;
    }

    /// <summary>Attacks a recent attacker even if it is not visible.</summary>
    private void TargetRecentAttacker(int minPriority)
    {
        // The hit must be less than 1.5 seconds old, and the attacker must be alive and closer
        // than the full search radius, not the scaled one of the normal search.
        if (Unit.LastAttacker.Value is not { IsAlive: true, Entity: { } attacker }
            || Context.FrameSynchr.MsSince(Unit.LastBeAttackFrame) >= RecentAttackMs
            || !CheckShouldAttackTarget(attacker) || Pos.Distance(attacker.Transform2D.Pos) >= SearchRadius)
            return;

        var priority = Context.GetAttackPriority(Entity, attacker);
        // Compares with the caller's minimum, because the field has already been reset to 0.
        if (priority <= minPriority)
            return;

        _attackTarget = attacker;
        _attackTargetPriority = priority;
    }

    /// <summary>Returns the current target, or looks for another one if it is lost.</summary>
    private Entity? GetOrFindTarget()
    {
        if (CurrentAttackTarget is { } target && !IsLost(target))
            return target;

        // With -1, even a target of priority 0 is accepted.
        RefreshAttackTarget(-1);
        // EnterAttack does not run again when the target changes within the state, so the unit is
        // informed here.
        if (CurrentAttackTarget is { } next)
            Unit.CurrentAttackTarget = next.Unit;
        return CurrentAttackTarget;
    }

    /// <summary>
    /// Bots up to level 7 lose a target that their camp cannot see, while higher ones keep
    /// following it. A hidden target is kept if it is also exposed.
    /// </summary>
    private bool IsLost(Entity target) =>
        target.Unit is not { IsAlive: true }
        || target.CampId == Entity.CampId
        || Level <= 7 && !target.Transform2D.IsGridVisable(Entity.CampId)
        || target.Abnormity.Check(EntityAbnormityType.Invisable)
        || target.Abnormity.Check(EntityAbnormityType.Hidden) && !target.Abnormity.Check(EntityAbnormityType.Expose)
        || Pos.Distance(target.Transform2D.Pos) > SearchRadius
        || !CheckShouldAttackTarget(target);

    private bool TryRetreat(Entity target)
    {
        if (Health >= LowHealth || !ShouldRetreatFrom(target))
            return false;

        // Between refreshes, the item found earlier is used again.
        if (HasPassed(_recoverEntRefreshTime, Config.RecoverRefreshTime))
            RefreshRecoverEntity();
        if (_recoverEnt.Value == null || _recoverPriority <= _attackTargetPriority)
            return false;

        // Switches directly, since the item is already chosen and TryEnterRecover would refuse
        // until its next refresh.
        ChangeState(PlayerAiState.Recover);
        return true;
    }

    /// <summary>
    /// Bots up to level 4 only retreat with very low health, those up to level 8 from players with more health, and all others from players
    /// who are a greater threat.
    /// </summary>
    private bool ShouldRetreatFrom(Entity target) => Level switch
    {
        <= 4 => Health < LowHealth / 2,
        <= 8 => target.Unit is ComPlayerUnit { HpAttr.ValueRatio: var health } && health > Health,
        _ => target.Unit is ComPlayerUnit && Context.GetEntityThreat(Entity) < Context.GetEntityThreat(target),
    };

    /// <summary>Stays out of range of targets with a shorter range, and approaches those with a longer one.</summary>
    private void KeepDistance(Entity target)
    {
        var interval = Config.PatrolAroundRefreshTime.GetVal(Level);
        if (Entity.WeaponCtrl is not { } weapons)
        {
            Move.PatrolAround(target, FixedMath.One, 5 * FixedMath.One, interval, true);
            return;
        }

        // No move is ordered with a weapon that cannot attack the target.
        if (weapons.CurrentWeapon is not { } weapon || !weapon.CanAttack(target))
            return;

        // Plans with 80% of the range, which leaves a margin for movement.
        var botRange = weapon.CastDistance * 4 / 5;
        if (target.Unit is not ComPlayerUnit)
            botRange = Math.Min(botRange, 5 * FixedMath.One);

        var enemyRange = (target.WeaponCtrl?.CurrentWeapon?.CastDistance ?? 0) * 4 / 5;
        var canCast = CheckCanCastSkill();
        // A bot range of 10 counts as 8, and the limit is 6.4. An enemy range of 9 counts as 7.2,
        // so the bot closes in. An enemy range of 7 counts as 5.6, so the bot stays between 5.6
        // and 8 units away.
        if (enemyRange > botRange * 4 / 5)
        {
            if (canCast)
                TryCastSkill(false, target, false, SkillUsage.Dart);
            Move.PatrolAround(target, 0, botRange, interval, true);
        }
        else
        {
            // The direction points away from the target, to gain distance; the other branch casts
            // towards it.
            if (canCast)
                TryCastSkill(false, (Pos - target.Transform2D.Pos).Normalized, SkillUsage.Dart);
            Move.PatrolAround(target, Math.Max(0, Math.Min(enemyRange, botRange - 2 * FixedMath.One)), botRange, interval, true);
        }
    }
}
