namespace Skirmish.Battle;

public class ResUpgrade
{
    public MetaAttrUpgrade[] LevelAttrAdditions = [];
    public FunctionRes[] CommFn = [];
    public UpgradeFunction[] UpgradeFns = [];

    public virtual int MaxLevel => 1;
}
