namespace Skirmish.Battle;

/// <content>Aiming and attacking. Holding the button results in a burst of several attacks.</content>
public partial class Weapon
{
    private const int Unlimited = -1;

    private int _atkStartFrame;
    private int _atkLeftCnt;

    // The start time and duration of the current attack. The duration is 0 if there is none.
    private int _atkStartTimeMs;
    private int _curAtkNeedTimeMs;
    private int _hitFrame;

    public bool IsAiming { get; private set; }
    public bool IsAttacking { get; private set; }

    /// <summary>Milliseconds since the start of the burst. 0 if there is none.</summary>
    public virtual int AtkTimeMs => IsAttacking ? FrameSynchr.MsSince(_atkStartFrame) : 0;

    /// <summary>The direction to the target, or else the direction of the aim, or else the one in which the unit looks.</summary>
    public virtual Vector2d CurAtkDir
    {
        get
        {
            var transform = Entity.Transform2D;
            if (CurrentTarget is { } target)
                return (target.Transform2D.Pos - transform.Pos).Normalized;

            return Axis.NotZero() ? Axis : transform.Direction;
        }
    }

    /// <summary>The number of different attacks in the weapon's combo. The code calls them tricks.</summary>
    public virtual int TrickCount => 1;
    public virtual int CurrentTrickIndex { get; private set; }
    public virtual int TrickAnimIndex => CurrentTrickIndex;

    protected long AttacksPerSecond =>
        FixedMath.FixMul(BaseWeaponMeta.AttackSpeed, Entity.Attr.GetAttrValue(AttrType.AttackSpeedRatio));

    private bool OwnerCanAttack => Entity.Abnormity.CheckSelfCanAttack();
    private bool AimsAutomatically => ForcedTarget != null || Ctrl.EnableAutoAttack;
    private bool IsClipEmpty => ItemCountPerClip >= 1 && LeftItemCount <= 0;

    protected virtual void OnStartAim()
    {
    }

    protected virtual void OnEndAim()
    {
    }

    protected virtual void UpdateAim()
    {
        if (!OwnerCanAttack)
            StopAim();
    }

    protected virtual void UpdateAttack()
    {
        if (!FinishOneAttack())
            return;

        if (!CanContinueAttack())
        {
            StopAttack();
            return;
        }

        RefreshAimTarget();
        if (CurrentTarget == null && (CtrlMode == WeaponCtrlMode.Auto || AimsAutomatically))
        {
            StopAttack();
            return;
        }

        // If the attack speed is reduced to 0, the unit waits until it is restored.
        if (AttacksPerSecond <= 0)
        {
            _atkStartTimeMs = (int)FrameSynchr.CurrentTimeMs;
            return;
        }

        StartOneAttack();
    }

    protected virtual void OnStartAttack()
    {
    }

    protected virtual void OnEndAttack()
    {
    }

    protected virtual void ShowAtkEffect() =>
        Entity.View.PlayAttackAnim(TrickAnimIndex, (int)(BaseWeaponMeta.AtkAnimTime * _curAtkNeedTimeMs));

    protected virtual void OnStartOneAttack()
    {
    }

    protected virtual void UpdateOneAttack()
    {
    }

    protected virtual void OnEndOneAttack()
    {
    }

    protected virtual void UpdateOneShot()
    {
    }

    /// <summary>Milliseconds between two attacks.</summary>
    protected int AttackInterval() => (int)Math.Max(1, 1000 * FixedMath.One / AttacksPerSecond);

    /// <summary>Sets the time at which the current attack hits, as a fraction of its duration.</summary>
    protected void ScheduleHit(long ratio)
    {
        var timeMs = _atkStartTimeMs + (int)((long)_curAtkNeedTimeMs * ratio / FixedMath.One);
        _hitFrame = Math.Max(timeMs / FrameSynchr.MsPerFrame, FrameSynchr.CurrentFrame);
    }

    /// <summary>Returns true once per attack, even if the weapon is updated twice in the frame in which the attack began.</summary>
    protected bool HitsNow()
    {
        if (FrameSynchr.CurrentFrame != _hitFrame)
            return false;

        _hitFrame = 0;
        return true;
    }

    private void StartAim()
    {
        if (IsAiming || !OwnerCanAttack)
            return;

        IsAiming = true;
        ChangeMoveSpeed(BaseWeaponMeta.AimMoveSpeed, false);
        OnStartAim();
    }

    private void StopAim()
    {
        if (!IsAiming)
            return;

        IsAiming = false;
        ChangeMoveSpeed(BaseWeaponMeta.AimMoveSpeed, true);
        OnEndAim();
    }

    private void StartAttack(bool loop)
    {
        if (IsAttacking)
        {
            // Pressing the button during the last attack adds another one.
            if (!loop && _atkLeftCnt == 0)
                _atkLeftCnt = 1;

            return;
        }

        if (!OwnerCanAttack || IsClipEmpty)
            return;

        IsAttacking = true;
        _atkStartFrame = FrameSynchr.CurrentFrame;
        _atkLeftCnt = loop ? Unlimited : 1;
        _atkStartTimeMs = (int)FrameSynchr.CurrentTimeMs;
        _curAtkNeedTimeMs = 0;
        ChangeMoveSpeed(BaseWeaponMeta.AtkMoveSpeed, false);
        OnStartAttack();
        UpdateAttack();
    }

    private void StopAttack()
    {
        if (!IsAttacking)
            return;

        if (_curAtkNeedTimeMs > 0)
        {
            _curAtkNeedTimeMs = 0;
            OnEndOneAttack();
            Ctrl.StopOneAttackCallback.Raise(this, false);

            // The end of the attack may already have stopped the weapon.
            if (!IsAttacking)
                return;
        }

        _atkLeftCnt = 0;
        IsAttacking = false;
        CurrentTarget = null;
        ChangeMoveSpeed(BaseWeaponMeta.AtkMoveSpeed, true);
        OnEndAttack();
    }

    private void RefreshAimTarget()
    {
        if (AimMode == WeaponAimMode.Auto || AimsAutomatically || Axis.NotZero() && NeedsTarget)
            ReselectTarget();
        else if (Axis.NotZero())
            CurrentTarget = null;
        else if (AimMode == WeaponAimMode.AutoManual && !(CurrentTarget is { } current && CanAttack(current) && IsInRange(current)))
            ReselectTarget();
    }

    private void StartOneAttack()
    {
        if (_atkLeftCnt >= 1)
            _atkLeftCnt--;

        _curAtkNeedTimeMs = AttackInterval();
        OnStartOneAttack();
        ShowAtkEffect();
        Ctrl.StartOneAttackCallback.Raise(this);
        UpdateOneAttack();
    }

    /// <summary>Returns true if the next attack may start: the current one has ended, and no callback has stopped the burst.</summary>
    private bool FinishOneAttack()
    {
        if (_curAtkNeedTimeMs == 0)
            return true;

        // The hit may stop the weapon.
        UpdateOneAttack();
        if (_curAtkNeedTimeMs == 0)
            return IsAttacking;

        // The next attack starts at the exact end of this one, not at the frame, so that the attack speed is correct on average. Attacks
        // that were missed while the unit was disabled are not repeated.
        var endTimeMs = _atkStartTimeMs + _curAtkNeedTimeMs;
        if (FrameSynchr.CurrentTimeMs < endTimeMs)
            return false;

        _atkStartTimeMs = Math.Max(endTimeMs, (int)FrameSynchr.CurrentTimeMs - FrameSynchr.MsPerFrame);
        _curAtkNeedTimeMs = 0;
        OnEndOneAttack();
        CurrentTrickIndex = TrickCount > 0 ? (CurrentTrickIndex + 1) % TrickCount : 0;
        Ctrl.StopOneAttackCallback.Raise(this, true);
        return IsAttacking;
    }

    private bool CanContinueAttack() =>
        _atkLeftCnt != 0
        && OwnerCanAttack
        && (CtrlMode != WeaponCtrlMode.Hold || IsPressed || ForcedTarget != null)
        && !(Ctrl.ConsumeClip && IsClipEmpty);

    private void ChangeMoveSpeed(long ratio, bool inv)
    {
        if (ratio > 0)
        {
            if (ratio != FixedMath.One)
                Entity.Attr.ChangeAttr(AttrType.MoveSpeed, AttrParam.Mul1, ratio, Entity, inv);
        }
        else if (inv)
        {
            Entity.Abnormity.Remove(EntityAbnormityType.PauseMove);
        }
        else
        {
            Entity.Abnormity.Add(EntityAbnormityType.PauseMove);
        }
    }
}
