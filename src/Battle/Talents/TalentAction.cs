namespace Skirmish.Battle;

/// <summary>What a talent does. Deriving a class is enough to add a kind; <c>[ResMeta]</c> names its record.</summary>
[TypeRegister(typeof(TalentAction), true)]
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

    /// <summary>The task went on, or began again.</summary>
    public virtual void RefreshTaskProgress(int oldVal, int newVal)
    {
    }

    protected virtual void OnInitialize()
    {
    }

    protected virtual void OnUninitialize()
    {
    }
}
