/*
 * Keeps a talent task's progress towards the record's TotalProgress and drives the actions tied to
 * it. Initialize binds the task and creates the running actions. Subclasses hook their events in
 * OnInitialize and report through IncProgress, which tells the running actions and creates the
 * finish actions once the total is reached. Reset, which also runs on death if ResetOnDeath is
 * set, starts over. Uninitalize undoes the binding and must run before the task is bound again.
 */
namespace Skirmish.Battle;

/// <summary>A task that belongs to a talent. To add a type, derive a class and declare its record type with <c>[ResMeta]</c>.</summary>
[TypeRegister(typeof(TalentTask), ignoreThisType: true)]
public abstract class TalentTask
{
    /// <summary>Raised after each change of the progress.</summary>
    public Action<TalentTask>? ProgressChangeCallback;

    /// <summary>
    /// Kept in a field so that Uninitalize removes the same delegate that Initialize added.
    /// </summary>
    private readonly Action<ComGameUnit, Entity?> _onDeath;
    private readonly List<TalentAction> _actions = [];
    private readonly List<TalentAction> _finishedActions = [];

    protected TalentTask() => _onDeath = (_, _) => Reset();

    public Entity Entity { get; private set; } = null!;
    public ComTalent Talent { get; private set; } = null!;
    public TalentTaskRes Res { get; private set; } = null!;
    public int Level { get; private set; }
    public int OptionIndex { get; private set; }
    public int CurPrgress { get; private set; }
    public int TotalProgress => Res.TotalProgress;
    public long CurProgressRatio => TotalProgress < 1 ? 0 : CurPrgress * FixedMath.One / TotalProgress;
    /// <summary>
    /// With a total of 0 or less this is true from the start, so IncProgress does nothing and
    /// creates no finish actions.
    /// </summary>
    public bool Finished => CurPrgress >= TotalProgress;

    public TalentOptionRes? OptionRes => Talent.GetOptionRes(Level, OptionIndex);
    public uint IconId => Talent.GetOptionIconId(Level, OptionIndex);
    public string Name => TalentOptionRes.GetLocalizadName(RoleId, Level, OptionIndex);
    public string Desc => TalentOptionRes.GetLocalizadDesc2(RoleId, Level, OptionIndex);

    private uint RoleId => Entity.OwnerPlayer?.RoleId ?? Entity.ResID;

    public void Initialize(ComTalent talent, int lvl, int opt, TalentTaskRes res)
    {
        (Talent, Entity, Level, OptionIndex, Res) = (talent, talent.Entity, lvl, opt, res);
        // Drops earlier listeners, so subscribe only after this call.
        ProgressChangeCallback = null;
        CurPrgress = 0;
        OnInitialize();
        TalentAction.CreateAll(res.Acts, Entity, this, _actions);
        if (res.ResetOnDeath)
            Entity.Unit?.DeathCallback += _onDeath;
    }

    public void Uninitalize()
    {
        if (Res.ResetOnDeath)
            Entity.Unit?.DeathCallback -= _onDeath;

        TalentAction.DestroyAll(_finishedActions);
        TalentAction.DestroyAll(_actions);
        OnUninitialize();
        // Cleared last, because OnUninitialize in the subclasses still unsubscribes through
        // Entity.
        Entity = null!;
    }

    /// <summary>Adds progress. Does nothing if the task is already finished.</summary>
    public void IncProgress(int inc)
    {
        if (Finished)
            return;

        // Capped at the total: with 8 of 10, an increase of 5 gives 10 and finishes the task.
        SetProgress(Math.Min(CurPrgress + inc, TotalProgress));
        if (Finished)
            TalentAction.CreateAll(Res.FinishActs, Entity, this, _finishedActions);
        ProgressChangeCallback.Raise(this);
    }

    public void Reset()
    {
        // Takes back the finish actions, so that the task can be finished again.
        TalentAction.DestroyAll(_finishedActions);
        SetProgress(0);
        ProgressChangeCallback.Raise(this);
    }

    public virtual void Warmup(TalentTaskRes res, uint skinId)
    {
        foreach (var action in (TalentActionRes[])[.. res.Acts, .. res.FinishActs])
            Warmupper.WarmupTalentAction(action, skinId);
    }

    protected virtual void OnInitialize()
    {
    }

    protected virtual void OnUninitialize()
    {
    }

    private void SetProgress(int progress)
    {
        var old = CurPrgress;
        CurPrgress = progress;
        foreach (var action in _actions)
            action.RefreshTaskProgress(old, progress);
    }
}

/// <summary>A <see cref="TalentTask"/> with settings.</summary>
public abstract class TalentTask<TMeta> : TalentTask
    where TMeta : class, new()
{
    protected TMeta Meta => field ??= Res.Meta as TMeta ?? new();
}
