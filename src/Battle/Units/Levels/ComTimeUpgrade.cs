namespace Skirmish.Battle;

/// <summary>Rises with time: that of the battle or of the entity.</summary>
[ResMeta(typeof(ResTimeUpgrade))]
public class ComTimeUpgrade : ComUpgrade, IFrameUpdator
{
    private ResTimeUpgrade _meta = null!;

    public void UpdateFrame()
    {
        var time = _meta.GlobalTime ? FrameSynchr.CurrentTimeMs : Entity.LifeTimeMs;
        Level = (int)Math.Min(FixedMath.Quotient(time, _meta.UpgradeItvlMs) + 1, MaxLevel);
    }

    protected override void OnInitialize(object? resMeta, EntityCreateInfo createInfo)
    {
        base.OnInitialize(resMeta, createInfo);
        _meta = (ResTimeUpgrade)resMeta!;
    }

    protected override void OnUninitialize()
    {
        base.OnUninitialize();
        _meta = null!;
    }

    protected override void OnEnable()
    {
        UpdateFrame();
        if (_meta.AutoUpgrade)
            UpdateAt(FrameUpdatePriority.Transform);
    }
}

public class ResTimeUpgrade : ResUpgrade
{
    public int MaxLvl = 1;
    public bool GlobalTime;
    public int UpgradeItvlMs = 10_000;

    /// <summary>Without it the level is set only when the component is enabled.</summary>
    public bool AutoUpgrade = true;

    public override int MaxLevel => MaxLvl;
}
