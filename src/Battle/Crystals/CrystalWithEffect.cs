namespace Skirmish.Battle;

/// <summary>A crystal that shows a visual effect on its entity while it is ready or active.</summary>
public abstract class CrystalWithEffect<TMeta> : Crystal<TMeta>, IBodyEffect
    where TMeta : class
{
    private IVisual? _effect;

    Entity IBodyEffect.Entity => Entity!;
    uint IBodyEffect.SkinId => Entity!.SkinId;
    string IBodyEffect.Path => GetEffect(Meta);
    bool IBodyEffect.IsShown => IsEffectShown;

    protected abstract bool IsEffectShown { get; }

    protected override void Warmup(TMeta meta, uint skinId) => Warmupper.WarmupArtRes(GetEffect(meta), skinId, 1);

    protected abstract string GetEffect(TMeta meta);

    protected void RefreshEffect()
    {
        if (GetEffect(Meta).Length > 0)
            _effect ??= BattleHost.View.Attach(this);

        _effect?.Changed();
    }

    protected override void OnDetach()
    {
        _effect?.Release();
        _effect = null;
    }
}
