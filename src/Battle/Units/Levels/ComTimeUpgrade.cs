namespace Skirmish.Battle;

/// <summary>Gains levels with the age of the battle or of the entity.</summary>
[ResMeta(typeof(ResTimeUpgrade))]
public class ComTimeUpgrade : ComUpgrade, IFrameUpdator
{
    private new ResTimeUpgrade Meta => (ResTimeUpgrade)base.Meta;

    public void UpdateFrame()
    {
        var time = Meta.GlobalTime ? FrameSynchr.CurrentTimeMs : Entity.LifeTimeMs;
        Level = (int)Math.Min(FixedMath.Quotient(time, Meta.UpgradeItvlMs) + 1, MaxLevel);
    }

    protected override void OnEnable()
    {
        UpdateFrame();
        if (Meta.AutoUpgrade)
            UpdateAt(FrameUpdatePriority.Transform);
    }
}

public class ResTimeUpgrade : ResUpgrade
{
    public int MaxLvl = 1;
    public bool GlobalTime;
    public int UpgradeItvlMs = 10_000;

    /// <summary>If false, the level is only set when the component is enabled.</summary>
    public bool AutoUpgrade = true;

    public override int MaxLevel => MaxLvl;
}
