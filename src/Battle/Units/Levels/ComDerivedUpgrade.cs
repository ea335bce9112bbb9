/*
 * Copies the level of the direct owner's ComUpgrade and applies this record's own bonuses for it.
 * The level is read once at initialization and, if Sync is set, again at each UpgradeCallback of
 * the owner. Unlike in ComUpgrade, it is not limited by MaxLevel.
 */
namespace Skirmish.Battle;

/// <summary>Applies the level of the owner to this entity, with bonuses of its own.</summary>
[ResMeta(typeof(ResDerivedUpgrade))]
public class ComDerivedUpgrade : ComBase<ResDerivedUpgrade>
{
    private readonly Action<ComUpgrade> _onParentUpgrade;
    private PoolObjectHandle<ComUpgrade> _parent;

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

    protected override void Warmup(ResDerivedUpgrade meta, uint skinId) => meta.Warmup(skinId);

    protected virtual void OnChangeLevel(int oldLevel, int newLevel) => Meta.ChangeLevel(Entity, oldLevel, newLevel);

    protected override void OnInitialize(EntityCreateInfo createInfo)
    {
        _parent = Entity.DirectOwner?.Upgrade;
        // Without an owner that has levels, the level stays 1 and no bonus applies.
        if (_parent.Value is not { } parent)
            return;

        Level = parent.Level;
        if (Meta.Sync)
            parent.UpgradeCallback += _onParentUpgrade;
    }

    protected override void OnUninitialize()
    {
        // Going through the setter takes the attribute bonuses back.
        Level = 1;
        // Without Sync nothing was subscribed, and removing an absent handler does nothing.
        _parent.Value?.UpgradeCallback -= _onParentUpgrade;
        _parent = null;
    }
}

public class ResDerivedUpgrade : ResUpgrade
{
    /// <summary>Updates the level whenever the owner's level changes.</summary>
    public bool Sync;
}
