namespace Skirmish.Battle;

/// <summary>The effect of a talent. To add a type, derive a class and declare its record type with <c>[ResMeta]</c>.</summary>
[TypeRegister(typeof(TalentAction), ignoreThisType: true)]
public abstract class TalentAction
{
    protected Entity Entity { get; private set; } = null!;
    protected TalentTask? Task { get; private set; }
    protected TalentActionRes Res { get; private set; } = null!;

    public static TalentAction? Create(TalentActionRes res, Entity ent, TalentTask? bindTask)
    {
        if (TypeFactory.CreateInstance(res.Type) is not TalentAction action)
            return null;

        action.Initialize(res, ent, bindTask);
        return action;
    }

    public static void Destroy(TalentAction action) => action.Uninitialize();

    public static void CreateAll(TalentActionRes[] list, Entity ent, TalentTask? bindTask, List<TalentAction> actions)
    {
        foreach (var res in list)
        {
            if (Create(res, ent, bindTask) is { } action)
                actions.Add(action);
        }
    }

    public static void DestroyAll(List<TalentAction> actions)
    {
        foreach (var action in actions)
            Destroy(action);
        actions.Clear();
    }

    public void Initialize(TalentActionRes res, Entity entity, TalentTask? task)
    {
        Entity = entity;
        Task = task;
        Res = res;
        OnInitialize();
    }

    public void Uninitialize()
    {
        OnUninitialize();
        Entity = null!;
        Task = null;
        Res = null!;
    }

    public virtual void Warmup(TalentActionRes res, uint skinId)
    {
    }

    /// <summary>Called when the progress of the task has changed, also when it was reset.</summary>
    public virtual void RefreshTaskProgress(int oldVal, int newVal)
    {
    }

    protected virtual void OnInitialize()
    {
    }

    protected virtual void OnUninitialize()
    {
    }

    /// <summary>Returns the value for the current progress of the task.</summary>
    protected long GetVal(TaLongValue value) => Task == null ? value.Val : GetVal(value, Task.CurPrgress);

    protected long GetVal(TaLongValue value, int progress) => value.Val + value.Type switch
    {
        TaValueType.Progress => value.Mul * progress,
        TaValueType.ProgressRatio => FixedMath.Quotient(value.Mul * progress, Task?.TotalProgress ?? 0),
        _ => 0,
    };

    protected int GetVal(TaIntValue value) => Task == null ? value.Val : value.Val + value.Type switch
    {
        TaValueType.Progress => value.Mul * Task.CurPrgress,
        TaValueType.ProgressRatio => (int)FixedMath.Quotient(value.Mul * Task.CurPrgress, Task.TotalProgress),
        _ => 0,
    };
}

/// <summary>A <see cref="TalentAction"/> with settings.</summary>
public abstract class TalentAction<TMeta> : TalentAction
    where TMeta : class, new()
{
    protected TMeta Meta => field ??= Res.Meta as TMeta ?? new();

    public sealed override void Warmup(TalentActionRes res, uint skinId)
    {
        if (res.Meta is TMeta meta)
            Warmup(meta, skinId);
    }

    protected virtual void Warmup(TMeta meta, uint skinId)
    {
    }
}
