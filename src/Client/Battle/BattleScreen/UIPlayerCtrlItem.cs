namespace Skirmish.Client;

/// <summary>
/// Base class of widgets that depend on the local player or on the entity that they control. The battle screen sets the context first,
/// then the player, then the entity, and clears them in reverse order. The <c>OnUninitialize…</c> methods can still read the old value.
/// </summary>
public abstract class UIPlayerCtrlItem : Component
{
    protected GameContext? _context;

    public BattlePlayer? Player
    {
        get;
        set
        {
            if (field == value)
                return;
            if (field != null)
                OnUninitializePlayer();
            field = value;
            if (value != null)
                OnInitializePlayer();
        }
    }

    /// <summary>The player's fighter, or a temporary entity that replaces it.</summary>
    public Entity? CtrlEntity
    {
        get;
        set
        {
            if (field == value)
                return;
            if (field != null)
                OnUninitializeCtrlEntity();
            field = value;
            if (value != null)
                OnInitializeCtrlEntity();
        }
    }

    public void InitializeContext(GameContext ctx)
    {
        _context = ctx;
        OnInitializeContext();
    }

    /// <summary>Hides widgets that are not needed in the tutorial.</summary>
    public virtual void HideForGuide() { }

    protected virtual void OnAwake() { }
    protected virtual void OnInitializeContext() { }
    protected virtual void OnInitializePlayer() { }
    protected virtual void OnUninitializePlayer() { }
    protected virtual void OnInitializeCtrlEntity() { }
    protected virtual void OnUninitializeCtrlEntity() { }

    protected override void OnCreate() => OnAwake();
}
