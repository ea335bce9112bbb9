namespace Skirmish.Battle;

/// <summary>
/// Gives a buff to the entities near its own entity, at regular intervals. Of the auras in its settings, at most one is active.
/// </summary>
[ResMeta(typeof(ResAuras))]
public sealed class ComAuras : ComBase<ResAuras>, IFrameUpdator, IAuras
{
    private AurasTimer _timer;
    private IVisual? _circle;

    /// <summary>Any index outside the list turns the aura off. A change restarts the interval.</summary>
    public int CurAurasIndex
    {
        get;
        set
        {
            if (field == value)
                return;

            _circle?.Release();
            _circle = null;
            _timer.Reset();
            field = value;
            if (Current is { AurasEffect.Length: > 0 })
                _circle = BattleHost.View.Attach(this);

            _circle?.Changed();
        }
    } = -1;

    public uint SkinId => Entity.SkinId;
    public string AurasEffect => Current?.AurasEffect ?? "";
    public long Radius => Current?.Radius ?? 0;
    public bool IsShown => Enabled;
    public bool VisableForEnemy => Current is { VisableForEnemy: true };

    private AurasItem? Current => (uint)CurAurasIndex < (uint)Meta.Items.Length ? Meta.Items[CurAurasIndex] : null;

    public void UpdateFrame()
    {
        if (Current is { } item && _timer.Advance(FrameSynchr.MsPerFrame, item.RefreshTimeMs))
            item.ApplyBuff(Entity, Entity.Transform2D.Pos, item.Radius, SkinId);
    }

    protected override void Warmup(ResAuras meta, uint skinId)
    {
        foreach (var item in meta.Items)
        {
            Warmupper.WarmupBuff(item.BuffResId, skinId);
            Warmupper.WarmupArtRes(item.AurasEffect, skinId, 1);
        }
    }

    protected override void OnInitialize(EntityCreateInfo createInfo) => CurAurasIndex = Meta.DefaultIdx;
    protected override void OnUninitialize() => CurAurasIndex = -1;

    protected override void OnEnable()
    {
        UpdateAt(FrameUpdatePriority.Common);
        _circle?.Changed();
    }

    protected override void OnDisable() => _circle?.Changed();
}
