namespace Skirmish.Battle;

/// <content>What the unit does by itself, and whom it sees and chooses.</content>
public partial class ComGameUnit
{
    /// <summary>What the AI fights now, and a target that skills and buffs force on it.</summary>
    public PoolObjectHandle<ComGameUnit> CurrentAttackTarget;
    public PoolObjectHandle<ComGameUnit> LockTarget;

    public AiState AiState { get; private set; }
    public bool AiEnable { get; set; } = true;

    /// <summary>Whether the AI ran in this frame; a change starts or stops it.</summary>
    public bool AiRunning
    {
        get => throw new NotSupportedException("ComGameUnit.AiRunning");
        set => throw new NotSupportedException("ComGameUnit.AiRunning");
    }

    /// <summary>Whether the unit is a source of its camp's vision.</summary>
    public bool HasView
    {
        get => throw new NotSupportedException("ComGameUnit.HasView");
        set => throw new NotSupportedException("ComGameUnit.HasView");
    }

    protected virtual long TargetFindRadius => throw new NotSupportedException("ComGameUnit.TargetFindRadius");
    protected virtual long TargetLoseRadius => throw new NotSupportedException("ComGameUnit.TargetLoseRadius");

    public void AddViewFilter(IViewFilter filter) => throw new NotSupportedException("ComGameUnit.AddViewFilter");
    public void RemoveViewFilter(IViewFilter filter) => throw new NotSupportedException("ComGameUnit.RemoveViewFilter");

    public bool CheckSelection(Entity target) => throw new NotSupportedException("ComGameUnit.CheckSelection");
    public bool CheckSelectionIgnoreLayer(Entity target) => throw new NotSupportedException("ComGameUnit.CheckSelectionIgnoreLayer");
    public virtual bool CheckInView(Vector2d pos) => throw new NotSupportedException("ComGameUnit.CheckInView");

    public virtual ComGameUnit? FindNearestEnemyUnit(Vector2d center, long radius) => throw new NotSupportedException("ComGameUnit.FindNearestEnemyUnit");
    public virtual ComGameUnit? FindRandomEnemyUnit(Vector2d center, long radius) => throw new NotSupportedException("ComGameUnit.FindRandomEnemyUnit");

    public virtual void ChangeAiState(AiState state) => throw new NotSupportedException("ComGameUnit.ChangeAiState");

    protected virtual int PriorityEnemyFilter(Entity ent, int minPriority) => throw new NotSupportedException("ComGameUnit.PriorityEnemyFilter");
    protected virtual bool EnenyFilter(Entity ent) => throw new NotSupportedException("ComGameUnit.EnenyFilter");

    protected virtual void AiStart() => ChangeAiState(AiState.Idle);
    protected virtual void AiStop() => ChangeAiState(AiState.Invalid);
    protected virtual void AiUpdate() => throw new NotSupportedException("ComGameUnit.AiUpdate");
    protected virtual void UpdateAiState() => throw new NotSupportedException("ComGameUnit.UpdateAiState");

    protected virtual void AiEnterIdle()
    {
    }

    protected virtual void AiUpdateIdle()
    {
    }

    protected virtual void AiExitIdle()
    {
    }

    protected virtual void AiEnterMove()
    {
    }

    protected virtual void AiUpdateMove()
    {
    }

    protected virtual void AiExitMove()
    {
    }

    protected virtual void AiEnterAttack()
    {
    }

    protected virtual void AiUpdateAttack()
    {
    }

    protected virtual void AiExitAttack()
    {
    }

    protected virtual void AiEnterEscape()
    {
    }

    protected virtual void AiUpdateEscape()
    {
    }

    protected virtual void AiExitEscape()
    {
    }

    protected virtual void AiEnterFollow()
    {
    }

    protected virtual void AiUpdateFollow()
    {
    }

    protected virtual void AiExitFollow()
    {
    }
}
