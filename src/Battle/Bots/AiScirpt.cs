/*
 * Binds a pooled script to one entity at a time: Alloc, Initialize, then IsStarted to switch it on
 * and off, and Uninitialize before Recycle. Instances keep their fields between uses, so a
 * subclass has to reset its own state in OnInitialize.
 */
namespace Skirmish.Battle;

/// <summary>Controls an entity in place of a player. Scripts are pooled by class. To add a script, derive a class.</summary>
public abstract class AiScirpt
{
    private static readonly ClassPool<AiScirpt> Pool = new();

    public GameContext Context { get; private set; } = null!;
    public Entity Entity { get; private set; } = null!;

    public bool IsStarted
    {
        get;
        set
        {
            if (field == value)
                return;

            // Set before the callback, so that OnStart and OnStop already see the new value.
            field = value;
            if (value)
                OnStart();
            else
                OnStop();
        }
    }

    public static AiScirpt? Alloc(Type scriptType) => Pool.Take(scriptType);

    public static void Recycle(AiScirpt? script)
    {
        if (script != null)
            Pool.Return(script);
    }

    public void Initialize(Entity ent)
    {
        Entity = ent;
        Context = ent.GameContext;
        OnInitialize();
    }

    public void Uninitialize()
    {
        // Stops first, while OnStop can still use Entity and Context.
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
