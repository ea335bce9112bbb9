/*
 * Turns a change of level into effects on the entity: ChangeLevel first adjusts attribute ratios,
 * then runs the functions of the levels gained. Warmup prepares those same functions beforehand.
 */
namespace Skirmish.Battle;

/// <summary>The bonuses of levels.</summary>
public class ResUpgrade
{
    public MetaAttrUpgrade[] LevelAttrAdditions = [];

    /// <summary>Run for each level that is gained.</summary>
    public FunctionRes[] CommFn = [];
    public UpgradeFunction[] UpgradeFns = [];

    public virtual int MaxLevel => 1;

    /// <summary>When the level decreases, the attributes are reverted, but not the effects of functions.</summary>
    public void ChangeLevel(Entity entity, int oldLevel, int newLevel)
    {
        foreach (var addition in LevelAttrAdditions)
        {
            // The signed difference makes changes cancel out: 2 to 5 adds three times IncRatio,
            // and 5 to 2 takes it away again.
            var change = addition.IncRatio * (newLevel - oldLevel);
            entity.Attr.ChangeAttr(addition.AttrType, AttrParam.AddRatio1, change, entity, false);
        }

        // From 2 to 5 this runs levels 3, 4 and 5 in order, and a decrease runs none. Functions
        // set for level 1 do not run on a gain from 1, and levels regained after a reset run
        // theirs again.
        for (var level = oldLevel + 1; level <= newLevel; level++)
            OnLevelReached(entity, level);
    }

    public void Warmup(uint skinId)
    {
        Warmupper.WarmupFunction(CommFn, skinId);
        foreach (var upgrade in UpgradeFns)
            Warmupper.WarmupFunction(upgrade.Funcs, skinId);
    }

    private void OnLevelReached(Entity entity, int level)
    {
        FunctionManager.ExecFunction(CommFn, entity.GameContext, entity, entity);
        foreach (var upgrade in UpgradeFns)
        {
            if (upgrade.Level == level)
                FunctionManager.ExecFunction(upgrade.Funcs, entity.GameContext, entity, entity);
        }
    }
}
