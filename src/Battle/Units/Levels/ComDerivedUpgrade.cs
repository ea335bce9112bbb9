namespace Skirmish.Battle;

/// <summary>Gives the entity its own gains for the level of its owner.</summary>
[ResMeta(typeof(ResDerivedUpgrade))]
public class ComDerivedUpgrade : ComBase
{
    private readonly Action<ComUpgrade> _onParentUpgrade;
    private PoolObjectHandle<ComUpgrade> _parent;
    private ResDerivedUpgrade _upgradeMeta = null!;

    public ComDerivedUpgrade() => _onParentUpgrade = parent => Level = parent.Level;

    public int Level
    {
        get;
        set
        {
            if (field == value)
                return;

            var old = field;
            field = value;
            OnChangeLevel(old, value);
        }
    } = 1;

    public override void Warmup(object? resMeta, uint skinId) => (resMeta as ResUpgrade)?.Warmup(skinId);

    protected virtual void OnChangeLevel(int oldLevel, int newLevel) => _upgradeMeta.ChangeLevel(Entity, oldLevel, newLevel);

    protected override void OnInitialize(object? resMeta, EntityCreateInfo createInfo)
    {
        _upgradeMeta = (ResDerivedUpgrade)resMeta!;
        _parent = Entity.DirectOwner?.Upgrade;
        if (_parent.Value is not { } parent)
            return;

        Level = parent.Level;
        if (_upgradeMeta.Sync)
            parent.UpgradeCallback += _onParentUpgrade;
    }

    protected override void OnUninitialize()
    {
        Level = 1;
        _parent.Value?.UpgradeCallback -= _onParentUpgrade;
        _parent = null;
        _upgradeMeta = null!;
    }
}

public class ResDerivedUpgrade : ResUpgrade
{
    /// <summary>Keeps following the owner's level.</summary>
    public bool Sync;
}
