/*
 * Runs the life of a unit as a state machine from Born through Alive, Dying and Dead to DieEnd.
 * ChangeUnitState does the exit, enter and notify steps, and UpdateUnitState polls for changes
 * that depend on time. What an enter step adds, such as abnormity states or a physics disable, the
 * matching exit step takes back, so edit them in pairs. OnInitialize calls ResetStates before it
 * requests the first state.
 */
using static Skirmish.Battle.EntityAbnormityType;

namespace Skirmish.Battle;

/// <content>The states from birth to death. A state that is requested during a change is entered afterwards.</content>
public partial class ComGameUnit
{
    private static readonly EntityAbnormityType[] BornStates = [ForbidAttack, ForbidSkill, ForbidMove, ForbidSelection];
    private static readonly EntityAbnormityType[] DeadStates = [ForbidMove, ForbidAttack, ForbidSkill, ForbidNormalBuff];
    private static readonly EntityAbnormityType[] DieEndStates = [Invisable, ForbidMove, ForbidAttack, ForbidNormalBuff];

    /// <summary>Called with the unit, its old state and its new state.</summary>
    public Action<ComGameUnit, UnitState, UnitState>? UnitStateChangeDelg;
    public Action<ComGameUnit>? ReviveCallback;

    /// <summary>
    /// The state requested last. While a change is running it can be ahead of UnitState.
    /// </summary>
    private UnitState _destState;
    private bool _isChangingState;

    // True from the death callbacks until the state changes, because the callbacks may damage the unit again.
    private bool _isDying;
    private int _unitStateStartFrame;
    private int _lastHpRecoverFrame;
    private FunctionRes[]? _deathFunc;

    /// <summary>Each of them can prevent the death of the unit.</summary>
    public List<IUnitGieProcessor> GoDieProcessors { get; } = new(InitialCapacity.Small);

    /// <summary>This processor and the next one can each replace a step of the death.</summary>
    public IUnitDieProcessor? DieProcessor { get; set; }
    private IUnitDieEndProcessor? DieEndProcessor { get; set; }

    public UnitState UnitState { get; private set; }
    public UnitState LastUnitState { get; private set; }
    /// <summary>
    /// Born counts as alive although the unit cannot yet act or be selected. Dying no longer
    /// counts.
    /// </summary>
    public bool IsAlive => UnitState is UnitState.Born or UnitState.Alive;
    public int LastReviveFrame { get; private set; }

    /// <summary>The number of frames since the current state began.</summary>
    public int CurrentUnitStateLastFrame => FrameSynchr.CurrentFrame - _unitStateStartFrame;
    private int UnitStateMs => CurrentUnitStateLastFrame * FrameSynchr.MsPerFrame;

    public virtual void ChangeUnitState(UnitState state)
    {
        // Compares with the requested state, not the current one, so repeating a pending request
        // has no effect.
        if (state == _destState)
            return;

        _destState = state;
        // A nested request is only stored, and the loop of the outer call enters it. Without a
        // DieProcessor, for example, UnitEnterDying requests Dead: listeners first hear of Alive
        // to Dying, then the loop turns again and they hear of Dying to Dead. If one step makes
        // several requests, the last one wins.
        if (_isChangingState)
            return;

        _isChangingState = true;
        try
        {
            while (UnitState != _destState)
            {
                // Must come before the switch, because ExitUnitState looks at the old UnitState. A
                // request made by the exit step still counts, as _destState is read afterwards.
                ExitUnitState();
                (LastUnitState, UnitState) = (UnitState, _destState);
                _isDying = false;
                // Set before the enter step, so that the time in the new state counts from zero.
                _unitStateStartFrame = FrameSynchr.CurrentFrame;
                EnterUnitState();
                UnitStateChangeDelg.Raise(this, LastUnitState, UnitState);
            }
        }
        finally
        {
            // If a step throws, the flag must still be cleared, or later requests would be stored
            // and never entered.
            _isChangingState = false;
        }
    }

    /// <summary>Revives the unit with a fraction of its hit points, from 0 to 1.</summary>
    public void Revive(long hpRatio)
    {
        CurrentAttackTarget = null;
        BornPos = Entity.Transform2D.Pos;
        if (UnitState is UnitState.Dying or UnitState.Dead or UnitState.DieEnd)
        {
            // If the state is already changing, Born is entered later and restores all hit points.
            ChangeUnitState(UnitState.Born);
            // Entering Born has filled the hit points, so this change is negative. With a maximum
            // of 1000 and a ratio of one half it is 500 - 1000 = -500.
            if (hpRatio < FixedMath.One)
                ChangeHp(FixedMath.FixMul(HpAttr.MaxValue, hpRatio) - HpAttr.Value, Entity);
        }

        // Both notifications also run for a unit that was not dead and therefore changed no state.
        OnRevive();
        ReviveCallback.Raise(this);
    }

    protected virtual void OnRevive()
    {
    }

    private void EnterUnitState()
    {
        switch (UnitState)
        {
            case UnitState.Born: UnitEnterBorn(); break;
            case UnitState.Alive: UnitEnterAlive(); break;
            case UnitState.Dying: UnitEnterDying(); break;
            case UnitState.Dead: UnitEnterDead(); break;
            case UnitState.DieEnd: UnitEnterDieEnd(); break;
        }
    }

    protected virtual void UpdateUnitState()
    {
        // DieEnd has no case, because nothing in it depends on time. The unit stays there until it
        // is revived, destroyed or otherwise given a new state.
        switch (UnitState)
        {
            case UnitState.Born: UnitUpdateBorn(); break;
            case UnitState.Alive: UnitUpdateAlive(); break;
            case UnitState.Dying: UnitUpdateDying(); break;
            case UnitState.Dead: UnitUpdateDead(); break;
        }
    }

    private void ExitUnitState()
    {
        switch (UnitState)
        {
            case UnitState.Born: UnitExitBorn(); break;
            case UnitState.Alive: UnitExitAlive(); break;
            case UnitState.Dying: UnitExitDying(); break;
            case UnitState.Dead: UnitExitDead(); break;
            case UnitState.DieEnd: UnitExitDieEnd(); break;
        }
    }

    protected virtual void UnitEnterBorn()
    {
        // The first birth sets this too, not just a revival.
        LastReviveFrame = FrameSynchr.CurrentFrame;
        InitOnBorn();
        AddStates(BornStates);
        ShowBorn();
        // Without a birth time the unit does not wait for an update: the running ChangeUnitState
        // loop goes on to Alive at once.
        if (UnitMeta.BornTimeMs < 1)
            ChangeUnitState(UnitState.Alive);
    }

    /// <summary>
    /// Runs at each entry into Born, so a revived unit also starts with full hit points, reset
    /// normal skills and no props.
    /// </summary>
    protected virtual void InitOnBorn()
    {
        HpAttr.SetBaseValue(HpAttr.MaxValue, null);
        Entity.Skill?.ResetNormalSkills();
        Entity.GetComponent<ComPropPackage>()?.ClearProp();
    }

    protected virtual void UnitUpdateBorn()
    {
        if (UnitStateMs >= UnitMeta.BornTimeMs)
            ChangeUnitState(UnitState.Alive);
    }

    protected virtual void UnitExitBorn() => RemoveStates(BornStates);

    protected virtual void UnitEnterAlive() => StartSoldierSensor();

    protected virtual void UnitUpdateAlive()
    {
        UpdateHpRecover();
        RefreshSoldierBuff();
    }

    /// <summary>
    /// Runs for every way out of Alive, including removal of the unit, so neither the sensor nor a
    /// shield outlives this state.
    /// </summary>
    protected virtual void UnitExitAlive()
    {
        StopSoldierSensor();
        RemoveAllShields();
    }

    protected virtual void UnitEnterDying()
    {
        // Clears whatever is left, so a unit sent to Dying without lethal damage also ends with
        // zero hit points.
        HpAttr.SetBaseValue(0, null);
        // With a processor the unit stays in Dying until a new state is requested. Without one it
        // passes through within the same call.
        if (DieProcessor != null)
            DieProcessor.OnUnitEnterDeath();
        else
            ChangeUnitState(UnitState.Dead);
    }

    protected virtual void UnitUpdateDying()
    {
        // The processor can be set to null while the unit is dying. The unit then goes on to Dead
        // here instead of being stuck.
        if (DieProcessor != null)
            DieProcessor.OnUnitUpdateDeath();
        else
            ChangeUnitState(UnitState.Dead);
    }

    protected virtual void UnitExitDying() => DieProcessor?.OnUnitExitDeath();

    protected virtual void UnitEnterDead()
    {
        ShowDeath();
        Entity.Physics2D!.AddDisable();
        AddStates(DeadStates);
    }

    protected virtual void UnitUpdateDead()
    {
        // The comparison is strict, so even with a death time of 0 the unit stays in Dead until a
        // later frame.
        if (UnitStateMs > UnitMeta.DeathTimeMs)
            ChangeUnitState(UnitState.DieEnd);
    }

    protected virtual void UnitExitDead()
    {
        Entity.Physics2D!.RemoveDisable();
        RemoveStates(DeadStates);
        // Runs on the way to DieEnd as well as on a revival, so removable buffs are not carried
        // into either.
        Entity.Buff.ClearRemovableBuffs();
    }

    protected virtual void UnitEnterDieEnd()
    {
        // From here on the team no longer sees through this unit. Until then, a dying or dead unit
        // still gives vision.
        HasView = false;
        AddStates(DieEndStates);
        Entity.Physics2D!.AddDisable();
        ClearAttacker();
        FunctionManager.ExecFunction(_deathFunc, Entity.GameContext, Entity, Entity);

        // A unit that starts in this state waits to be revived. It has not died.
        if (LastUnitState != UnitState.Invalid && (DieEndProcessor?.OnUnitDieEnd(this) ?? true))
            OnUnitDieEnd();
    }

    /// <summary>
    /// Skipped if a DieEndProcessor returns false. Without a processor it runs.
    /// </summary>
    protected virtual void OnUnitDieEnd()
    {
        // A unit that is not destroyed remains in DieEnd, from where Revive can bring it back.
        if (UnitMeta.DestroyOnDead)
            Entity.DestroySelf();
    }

    protected virtual void UnitExitDieEnd()
    {
        Entity.Physics2D!.RemoveDisable();
        RemoveStates(DieEndStates);
        // Leaving for Invalid also restores the vision, which is why OnUninitialize switches it
        // off after its state change.
        HasView = true;
    }

    private void UpdateHpRecover()
    {
        if (FrameSynchr.MsSince(_lastHpRecoverFrame) < 1000)
            return;

        // The timer restarts even when nothing is recovered, so a unit hurt just after a check
        // waits for the next one, about a second later.
        _lastHpRecoverFrame = FrameSynchr.CurrentFrame;
        var missing = HpAttr.MaxValue - HpAttr.Value;
        var speed = Entity.Attr.GetAttrValue(AttrType.HpRecoverSpeed);
        if (missing <= 0 || speed <= 0)
            return;

        // The speed is a fraction of the maximum per step. With a maximum of 2000, a speed of 0.01
        // and a ratio of 1.5, the amount is 2000 * 0.01 * 1.5 = 30. If only 12 points are missing,
        // 12 are recovered.
        var amount = FixedMath.FixMul(FixedMath.FixMul(HpAttr.MaxValue, speed), Entity.Attr.GetAttrValue(AttrType.HpRecoverRatio));
        RecoverImpl(FixedMath.Min(amount, missing), 0, Entity);
    }

    private void ResetStates(EntityCreateInfo createInfo)
    {
        UnitStateChangeDelg = null;
        ReviveCallback = null;
        // Assigned directly, so no exit step or callback runs. Invalid as the last state also
        // tells UnitEnterDieEnd that a unit starting there has not died.
        UnitState = LastUnitState = _destState = UnitState.Invalid;
        _isChangingState = false;
        _unitStateStartFrame = _lastHpRecoverFrame = FrameSynchr.CurrentFrame;
        LastReviveFrame = 0;
        GoDieProcessors.Clear();
        DieProcessor = null;
        DieEndProcessor = createInfo.GetMeta<GameUnitCreateData>()?.DieEndProcessor;
        _deathFunc = createInfo.GetMeta<DynUnitMeta>()?.DeadFunc;
        _soldierSensor = null;
        HasSoliderBuff = false;
    }

    protected void AddStates(EntityAbnormityType[] states)
    {
        foreach (var state in states)
            Entity.Abnormity.Add(state);
    }

    protected void RemoveStates(EntityAbnormityType[] states)
    {
        foreach (var state in states)
            Entity.Abnormity.Remove(state);
    }

    private void ShowBorn()
    {
        // Show no effect for units that exist from the start of the battle.
        if (FrameSynchr.CurrentFrame == 0)
            return;

        BattleHost.View.Effect(new EffectCall(UnitMeta.BornRes, Entity.SkinId, UnitMeta.BornResTime)
        {
            Pos = Entity.Transform2D.Pos,
            Height = Entity.Transform2D.HeightPos,
            Scale = Entity.Transform2D.Scale,
            Clip = true,
        });
    }

    private void ShowDeath()
    {
        var transform = Entity.Transform2D;
        BattleHost.View.Sound(new SoundCall(UnitMeta.DeathAudio, Entity.SkinId) { Pos = transform.Pos });
        // The offset grows with the unit: at scale 1.5, an offset of 2 moves the effect by 3.
        BattleHost.View.Effect(new EffectCall(UnitMeta.DeathRes, Entity.SkinId, UnitMeta.DeathResTime)
        {
            By = Entity,
            Pos = transform.Pos + UnitMeta.DeathResOffset.FixMul(transform.Scale),
            Height = transform.HeightPos,
            Scale = transform.Scale,
            Clip = true,
        });
    }
}
