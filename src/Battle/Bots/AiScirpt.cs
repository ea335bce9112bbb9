namespace Skirmish.Battle;

/// <summary>What drives an entity in a player's place. Scripts are pooled by class; deriving a class is enough to add one.</summary>
public abstract class AiScirpt
{
    public GameContext Context { get; private set; } = null!;
    public Entity Entity { get; private set; } = null!;

    public bool IsStarted
    {
        get;
        set
        {
            if (field == value)
                return;

            field = value;
            if (value)
                OnStart();
            else
                OnStop();
        }
    }

    public static AiScirpt? Alloc(Type scriptType) => throw new NotSupportedException("AiScirpt.Alloc");
    public static void Recycle(AiScirpt script) => throw new NotSupportedException("AiScirpt.Recycle");

    public void Initialize(Entity ent)
    {
        Entity = ent;
        Context = ent.GameContext;
        OnInitialize();
    }

    public void Uninitialize()
    {
        IsStarted = false;
        OnUninitialize();
        Context = null!;
        Entity = null!;
    }

    public virtual void Update()
    {
    }

    protected virtual void OnInitialize()
    {
    }

    protected virtual void OnUninitialize()
    {
    }

    protected virtual void OnStart()
    {
    }

    protected virtual void OnStop()
    {
    }
}
