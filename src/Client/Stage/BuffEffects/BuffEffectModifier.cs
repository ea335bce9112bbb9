namespace Skirmish.Client;

/// <summary>A further change of the entity or of the effect, for as long as the effect is there.</summary>
public abstract class BuffEffectModifier : Component
{
    /// <summary>Only between both hooks.</summary>
    protected BuffEffect Effect { get; private set; } = null!;

    protected EntityPerformerCtrl Performer => Effect.Performer!;
    protected Buff Buff => Effect.Buff!;

    /// <summary>Whoever gave the buff last, if they are still there.</summary>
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

    /// <summary>For each model that the entity has meanwhile.</summary>
    public virtual void OnInitModel() { }
    public virtual void OnUninitModel() { }

    protected virtual void OnInitialize() { }
    protected virtual void OnUninitialize() { }
}
