namespace Skirmish.Client;

/// <summary>Base class of additional changes to the entity or to the effect while a buff is active.</summary>
public abstract class BuffEffectModifier : Component
{
    /// <summary>Valid only between <see cref="OnInitialize"/> and <see cref="OnUninitialize"/>.</summary>
    protected BuffEffect Effect { get; private set; } = null!;

    protected EntityPerformerCtrl Performer => Effect.Performer!;
    protected Buff Buff => Effect.Buff!;

    /// <summary>The newest source of the buff. Null if that entity no longer exists.</summary>
    protected Entity? FirstSource => Buff.SourceList?.Entity;

    public void Initialize(BuffEffect effect)
    {
        Effect = effect;
        OnInitialize();
    }

    public void Uninitialize()
    {
        OnUninitialize();
        Effect = null!;
    }

    /// <summary>Called for each model that the entity gets while the buff is active.</summary>
    public virtual void OnInitModel() { }
    public virtual void OnUninitModel() { }

    protected virtual void OnInitialize() { }
    protected virtual void OnUninitialize() { }
}
