namespace Skirmish.Battle;

/// <content>From birth to the end of dying. A state asked for during a change follows when that change is complete.</content>
public partial class ComGameUnit
{
    /// <summary>The unit, its old and its new state.</summary>
    public Action<ComGameUnit, UnitState, UnitState>? UnitStateChangeDelg;
    public Action<ComGameUnit>? ReviveCallback;

    /// <summary>Each may take over one step of dying.</summary>
    public IUnitGieProcessor? GoDieProcessor { get; set; }
    public IUnitDieProcessor? DieProcessor { get; set; }
    protected IUnitDieEndProcessor? DieEndProcessor { get; set; }

    public UnitState UnitState { get; private set; }
    public UnitState LastUnitState { get; private set; }
    public bool IsAlive => UnitState is UnitState.Born or UnitState.Alive;
    public int LastReviveFrame { get; private set; }
    public int CurrentUnitStateLastFrame => throw new NotSupportedException("ComGameUnit.CurrentUnitStateLastFrame");
    public bool HasSoliderBuff { get; private set; }

    public virtual void ChangeUnitState(UnitState state) => throw new NotSupportedException("ComGameUnit.ChangeUnitState");

    /// <summary>Back to life with a share of the hit points; 1.0 is full.</summary>
    public void Revive(long hpRatio) => throw new NotSupportedException("ComGameUnit.Revive");

    protected virtual void OnRevive()
    {
    }

    protected virtual void UpdateUnitState() => throw new NotSupportedException("ComGameUnit.UpdateUnitState");
    protected virtual void InitOnBorn() => throw new NotSupportedException("ComGameUnit.InitOnBorn");
    protected virtual void RefreshSoldierBuff() => throw new NotSupportedException("ComGameUnit.RefreshSoldierBuff");

    protected virtual void UpdatePlayerCtrl()
    {
    }

    protected virtual void UnitEnterBorn() => throw new NotSupportedException("ComGameUnit.UnitEnterBorn");
    protected virtual void UnitUpdateBorn() => throw new NotSupportedException("ComGameUnit.UnitUpdateBorn");
    protected virtual void UnitExitBorn() => throw new NotSupportedException("ComGameUnit.UnitExitBorn");
    protected virtual void UnitEnterAlive() => throw new NotSupportedException("ComGameUnit.UnitEnterAlive");
    protected virtual void UnitUpdateAlive() => throw new NotSupportedException("ComGameUnit.UnitUpdateAlive");
    protected virtual void UnitExitAlive() => throw new NotSupportedException("ComGameUnit.UnitExitAlive");
    protected virtual void UnitEnterDying() => throw new NotSupportedException("ComGameUnit.UnitEnterDying");
    protected virtual void UnitUpdateDying() => throw new NotSupportedException("ComGameUnit.UnitUpdateDying");
    protected virtual void UnitExitDying() => throw new NotSupportedException("ComGameUnit.UnitExitDying");
    protected virtual void UnitEnterDead() => throw new NotSupportedException("ComGameUnit.UnitEnterDead");
    protected virtual void UnitUpdateDead() => throw new NotSupportedException("ComGameUnit.UnitUpdateDead");
    protected virtual void UnitExitDead() => throw new NotSupportedException("ComGameUnit.UnitExitDead");
    protected virtual void UnitEnterDieEnd() => throw new NotSupportedException("ComGameUnit.UnitEnterDieEnd");
    protected virtual void UnitUpdateDieEnd() => throw new NotSupportedException("ComGameUnit.UnitUpdateDieEnd");
    protected virtual void UnitExitDieEnd() => throw new NotSupportedException("ComGameUnit.UnitExitDieEnd");
    protected virtual void OnUnitDieEnd() => throw new NotSupportedException("ComGameUnit.OnUnitDieEnd");
}
