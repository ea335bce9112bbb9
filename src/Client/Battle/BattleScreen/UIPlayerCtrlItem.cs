namespace Skirmish.Client;

/// <summary>
/// A part of the battle screen that goes by the player on this machine or by what he steers. The screen sets the context first,
/// then the player, then the entity, and takes them away the other way round. In the hooks that end something, what ends can
/// still be read.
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

    /// <summary>The player's role, or what stands in for it.</summary>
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

    /// <summary>Hides what only confuses a beginner.</summary>
    public virtual void HideForGuide() { }

    protected virtual void OnAwake() { }
    protected virtual void OnInitializeContext() { }
    protected virtual void OnInitializePlayer() { }
    protected virtual void OnUninitializePlayer() { }
    protected virtual void OnInitializeCtrlEntity() { }
    protected virtual void OnUninitializeCtrlEntity() { }

    protected override void OnCreate() => OnAwake();
}
