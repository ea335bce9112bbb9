/*
 * Drives the recover, collection and mode target states. Each follows the same pattern: a TryEnter
 * method searches and switches if the find is worth it, and the Update method searches again when
 * the find is gone or outdated, returns to Idle if nothing is left, and otherwise moves on. Each
 * refresh stores the entity, its priority and the time together. FindItem and CanTake decide which
 * items the bot may pick up, both for healing and for collecting.
 */
namespace Skirmish.Battle;

/// <content>Movement to healing items, to other items and to the target of the mode.</content>
public partial class AiPlayerCommon
{
    /// <summary>
    /// Recovery ends at this health, while LowHealth decides when it starts.
    /// </summary>
    private const long RecoveredHealth = 800_000;
    private const long PickUpDist = FixedMath.One / 4;
    private const long DashDist = 8 * FixedMath.One;

    private PoolObjectHandle<Entity> _gameTarget;

    private PoolObjectHandle<Entity> _recoverEnt;
    private long _recoverEntRefreshTime;
    /// <summary>
    /// TryRetreat compares this with the priority of the current enemy.
    /// </summary>
    private int _recoverPriority;

    private PoolObjectHandle<Entity> _collectionEnt;
    private int _collectionPriority;

    /// <summary>Maximum distance that the bot keeps to the target of the mode.</summary>
    protected long GameTargetRadius { get; private set; }
    protected int GameTargetPriority { get; private set; }
    protected long GameTargetRefreshTime { get; private set; }

    protected Entity? CollectionItem => _collectionEnt.Value;
    protected long CollectionRefreshTime { get; private set; }

    /// <summary>Bots up to level 5 do not collect items.</summary>
    protected virtual bool CanCollect => Level > 5 && HasPassed(CollectionRefreshTime, Config.CollectionRefreshTime);

    public Entity? CurrentGameTarget => _gameTarget.Value;
    /// <summary>
    /// Filled by SetGameTargetPos, which clears CurrentGameTarget at the same time.
    /// </summary>
    public Vector2d CurrentGameTargetPos { get; private set; }

    protected virtual bool TryEnterRecover(int minPriority)
    {
        // Bots up to level 2 do not go for healing from here, though TryRetreat can still send
        // them.
        if (Level <= 2 || Health >= LowHealth || !HasPassed(_recoverEntRefreshTime, Config.RecoverRefreshTime))
            return false;

        RefreshRecoverEntity();
        if (_recoverEnt.Value == null)
            return false;

        ChangeState(PlayerAiState.Recover);
        return true;
    }

    /// <summary>
    /// Items on other land are ruled out.
    /// </summary>
    protected virtual bool IsValidRecoverEntity(Entity ent) =>
        CheckInSameLand(ent) && GameConfig.Instance.AiHpEntResId.Contains(ent.ResID);

    protected override void UpdateRecover()
    {
        // A healed bot does not search again, as it is about to leave the state.
        if (Health < RecoveredHealth && (_recoverEnt.Value == null || HasPassed(_recoverEntRefreshTime, Config.RecoverRefreshTime)))
            RefreshRecoverEntity();

        if (Health >= RecoveredHealth || _recoverEnt.Value is not { } item)
        {
            ChangeState(PlayerAiState.Idle);
            return;
        }

        GoTo(item);
        if (CheckCanCastSkill())
        {
            var dir = (item.Transform2D.Pos - Pos).Normalized;
            // Dart skills are aimed at the item, so they shorten the way.
            TryCastSkill(false, dir, SkillUsage.Enhance | SkillUsage.Assist | SkillUsage.Dart);
        }

        ShootWhileMoving();
    }

    protected virtual bool TryEnterCollection(int minPriority)
    {
        if (!CanCollect)
            return false;

        // Refreshes before comparing, so the decision rests on the items around the bot now. This
        // also restarts the time that CanCollect checks, even if nothing is found.
        RefreshCollectionEntity();
        if (_collectionEnt.Value == null || minPriority >= _collectionPriority)
            return false;

        ChangeState(PlayerAiState.Collection);
        return true;
    }

    protected virtual void RefreshCollectionEntity() => SetCollection(FindItem(ScaledSearchRadius, _isInSameLand));

    /// <summary>
    /// A higher factor makes the item win against stronger rivals, such as the priority of an
    /// enemy. Without an item, the priority is 0.
    /// </summary>
    protected void SetCollection(Entity? item, int factor = 1)
    {
        CollectionRefreshTime = Now;
        _collectionEnt = item;
        _collectionPriority = item == null ? 0 : factor * Context.GetCollectionPriority(Entity, item);
    }

    protected override void UpdateCollection()
    {
        if (_collectionEnt.Value == null || HasPassed(CollectionRefreshTime, Config.CollectionRefreshTime))
            RefreshCollectionEntity();

        if (_collectionEnt.Value is not { } item)
        {
            ChangeState(PlayerAiState.Idle);
            return;
        }

        GoTo(item);
        AutoAttack();
    }

    protected virtual bool TryEnterGamePlay(int minPriority)
    {
        if (HasPassed(GameTargetRefreshTime, Config.TargetRefreshTime))
            RefreshGameTargetInfo();
        // The target must have a higher priority than what the bot is doing; a tie is not enough.
        // In modes that want fights, a bot does not leave an attack for the mode's target.
        if (CurrentGameTarget == null || minPriority >= GameTargetPriority || State == PlayerAiState.Attack && Context.WantsFights)
            return false;

        ChangeState(PlayerAiState.GamePlay);
        return true;
    }

    protected virtual void RefreshGameTargetInfo()
    {
        GameTargetRefreshTime = Now;
        Context.GetGameTargetInfo(Entity, out var target, out var radius, out var priority);
        (GameTargetRadius, GameTargetPriority) = (radius, priority);
        _gameTarget = target;
    }

    /// <summary>For modes whose target is a position.</summary>
    protected void SetGameTargetPos(Vector2d pos, long radius, int priority)
    {
        GameTargetRefreshTime = Now;
        // With no entity set, the base methods for this state see no target and go back to Idle.
        // Modes with a position therefore need to override them.
        _gameTarget = null;
        (CurrentGameTargetPos, GameTargetRadius, GameTargetPriority) = (pos, radius, priority);
    }

    protected override void UpdateGamePlay()
    {
        if (CurrentGameTarget == null || HasPassed(GameTargetRefreshTime, Config.TargetRefreshTime))
            RefreshGameTargetInfo();

        if (CurrentGameTarget is not { } target)
        {
            ChangeState(PlayerAiState.Idle);
            return;
        }

        // Where fights are wanted, -1 lets any enemy with a priority of 0 or more interrupt.
        // Elsewhere the enemy has to outrank the mode's target.
        if (TryEnterAttack(Context.WantsFights ? -1 : GameTargetPriority) || TryEnterRecover(GameTargetPriority))
            return;

        AutoAttack();
        UserModeSkill();
        DealWithGameTarget(target);
    }

    protected virtual void DealWithGameTarget(Entity target)
    {
        if (CheckCanCastSkill())
        {
            var dir = target.Transform2D.Pos - Pos;
            // Normalize returns the distance and turns dir into a unit vector for the cast. The
            // skill is used beyond 8 units, so the bot does not dash past a near target.
            if (dir.Normalize() > DashDist)
                TryCastSkill(false, dir, SkillUsage.Dart);
        }

        Move.PatrolAround(target, 0, GameTargetRadius, Config.PatrolAroundRefreshTime.GetVal(Level), Level > 5);
    }

    private void RefreshRecoverEntity()
    {
        _recoverEntRefreshTime = Now;
        // Healing is searched for within twice the full radius, farther than collectables, which
        // use the scaled radius.
        var item = FindItem(2 * SearchRadius, _isRecoverEntity);
        _recoverEnt = item;
        _recoverPriority = item == null ? 0 : Context.GetRecoverPriority(Entity, item);
    }

    private bool CheckInSameLand(Entity ent) => ent.Transform2D.LandId == Entity.Transform2D.LandId;

    protected Entity? FindItem(long radius, Predicate<Entity>? filter)
    {
        // CanTake reads the filter from this field, so it has to be set before the search, and a
        // filter must not call FindItem itself.
        _itemFilter = filter;
        return Context.CollisionMgr.FindNearestInCircle(
            Pos, radius, (int)Entity.CampId, CampCheckType.All, (uint)PhysicsLayer.Collection, _canTake);
    }

    /// <summary>
    /// Comparing with false lets missing parts pass: an item without ComItem counts as available,
    /// and no filter accepts everything. Props need a package with free space.
    /// </summary>
    private bool CanTake(Entity item) =>
        item.GetComponent<ComItem>()?.IsAvailableTo(Entity) != false
        && (item.GetComponent<ComPropItem>() == null || Entity.GetComponent<ComPropPackage>() is { IsFull: false })
        && _itemFilter?.Invoke(item) != false;

    private void GoTo(Entity item) => Move.PathFindingToTarget(
        item, PickUpDist, Config.MoveRefreshTime.GetVal(Level), Config.MoveDynRefreshTime.GetVal(Level), true);

    /// <summary>Shoots while walking, but only with a weapon that does not slow the bot down, and only from level 3.</summary>
    private void ShootWhileMoving()
    {
        // Auto attack is switched off explicitly, because it could still be on from an earlier
        // state. Without a current weapon, bots from level 3 change nothing.
        if (Level < 3)
            Entity.WeaponCtrl?.SetAutoAttack(false, null, 0);
        else if (Entity.WeaponCtrl?.CurrentWeapon is { } weapon)
        {
            if (weapon.BaseWeaponMeta.AtkMoveSpeed >= FixedMath.One)
                AutoAttack();
            else
                Entity.WeaponCtrl.SetAutoAttack(false, null, 0);
        }
    }
}
