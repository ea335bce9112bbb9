namespace Skirmish.Battle;

/// <content>Aiming and the burst of single attacks.</content>
public partial class Weapon
{
    private const int Unlimited = -1;

    private int _atkStartFrame;
    private int _atkLeftCnt;

    // When the single attack began and how long it lasts; 0 while none runs.
    private int _atkStartTimeMs;
    private int _curAtkNeedTimeMs;
    private int _strikeFrame;

    public bool IsAiming { get; private set; }
    public bool IsAttacking { get; private set; }

    /// <summary>Milliseconds since the burst began, 0 without one.</summary>
    public virtual int AtkTimeMs => IsAttacking ? FrameSynchr.MsSince(_atkStartFrame) : 0;

    /// <summary>To the target, else where the player aims, else where the unit looks.</summary>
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

    public virtual int TrickCount => 1;
    public virtual int CurrentTrickIndex { get; private set; }
    public virtual int TrickAnimIndex => CurrentTrickIndex;

    protected long AttacksPerSecond =>
        FixedMath.FixMul(BaseWeaponMeta.AttackSpeed, Entity.Attr.GetAttrValue(AttrType.AttackSpeedRatio));

    private bool OwnerCanAttack => Entity.Abnormity.CheckSelfCanAttack();
    private bool AimsWithoutHand => ForcedTarget != null || Ctrl.EnableAutoAttack;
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

        if (!CanGoOn())
        {
            StopAttack();
            return;
        }

        AimAnew();
        if (CurrentTarget == null && (CtrlMode == WeaponCtrlMode.Auto || AimsWithoutHand))
        {
            StopAttack();
            return;
        }

        // Slowed to a standstill, the unit holds its aim until the speed is back.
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

    /// <summary>Milliseconds from one attack to the next.</summary>
    protected int AttackInterval() => (int)Math.Max(1, 1000 * FixedMath.One / AttacksPerSecond);

    /// <summary>Chooses the moment of the running attack at which it strikes, as a fraction of its length.</summary>
    protected void PlanStrike(long ratio)
    {
        var timeMs = _atkStartTimeMs + (int)((long)_curAtkNeedTimeMs * ratio / FixedMath.One);
        _strikeFrame = Math.Max(timeMs / FrameSynchr.MsPerFrame, FrameSynchr.CurrentFrame);
    }

    /// <summary>True once in each attack, also when the frame of the press that began it goes on to update the weapon.</summary>
    protected bool StrikesNow()
    {
        if (FrameSynchr.CurrentFrame != _strikeFrame)
            return false;

        _strikeFrame = 0;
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
            // A press during the last attack asks for one more.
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

            // What the attack did at its end may have stopped the weapon already.
            if (!IsAttacking)
                return;
        }

        _atkLeftCnt = 0;
        IsAttacking = false;
        CurrentTarget = null;
        ChangeMoveSpeed(BaseWeaponMeta.AtkMoveSpeed, true);
        OnEndAttack();
    }

    private void AimAnew()
    {
        // A homing shot needs a target, also when the player aims by hand.
        if (AimMode == WeaponAimMode.Auto || AimsWithoutHand || Axis.NotZero() && CastType == WeaponCastType.Unit)
            ReselectTarget();
        else if (Axis.NotZero())
            CurrentTarget = null;
        else if (AimMode == WeaponAimMode.AutoManual && !(CurrentTarget is { } held && CanAttack(held) && IsInReach(held)))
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

    /// <summary>Whether the next attack may start: no attack runs any more and no listener stopped the burst.</summary>
    private bool FinishOneAttack()
    {
        if (_curAtkNeedTimeMs == 0)
            return true;

        // A hit may stop the weapon.
        UpdateOneAttack();
        if (_curAtkNeedTimeMs == 0)
            return IsAttacking;

        // The next attack counts from the nominal end of this one, so that the pace does not drift with the frames.
        // A unit that was disabled does not catch up on attacks that it has missed.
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

    private bool CanGoOn() =>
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
