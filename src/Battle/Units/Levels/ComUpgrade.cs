/*
 * Stores an entity's level and applies the record's bonuses when it changes. Subclasses only
 * assign Level, and the setter does the rest, ending with UpgradeCallback, through which
 * ComDerivedUpgrade follows.
 */
namespace Skirmish.Battle;

/// <summary>The level of an entity, starting at 1. Subclasses define how levels are gained.</summary>
[ResMeta(typeof(ResUpgrade))]
public abstract class ComUpgrade : ComBase<ResUpgrade>
{
    public Action<ComUpgrade>? UpgradeCallback;

    private int _level = 1;

    public int Level
    {
        get => _level;
        set
        {
            // With a maximum of 5, 7 becomes 5 and 0 becomes 1.
            var level = Math.Max(1, Math.Min(value, MaxLevel));
            if (level == _level)
                return;

            var old = _level;
            // Stored before the bonuses run, so that functions reading Level see the new value.
            _level = level;
            OnChangeLevel(old, level);
            UpgradeCallback.Raise(this);
        }
    }

    public virtual int MaxLevel => Meta.MaxLevel;

    protected override void Warmup(ResUpgrade meta, uint skinId) => meta.Warmup(skinId);

    protected virtual void OnChangeLevel(int oldLevel, int newLevel) => Meta.ChangeLevel(Entity, oldLevel, newLevel);

    /// <summary>Overrides must call this first.</summary>
    protected override void OnInitialize(EntityCreateInfo createInfo)
    {
        Entity.Upgrade = this;
        UpgradeCallback = null;
        _level = 1;
    }

    /// <summary>Overrides must call this last.</summary>
    protected override void OnUninitialize()
    {
        // Uses the setter, not the field, so that attribute bonuses are reverted while the entity
        // still refers to this component.
        Level = 1;
        Entity.Upgrade = null;
    }
}
