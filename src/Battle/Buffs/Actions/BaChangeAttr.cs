/*
 * Applies a fixed change in OnStart and reverts the same amount in OnStop, so nothing has to be
 * remembered in between.
 */
namespace Skirmish.Battle;

/// <summary>Changes an attribute by a constant amount.</summary>
[ResMeta(typeof(BaChangeAttrMeta))]
public sealed class BaChangeAttr : AttrBuffAction<BaChangeAttrMeta>
{
    protected override void OnStart() => Apply(Meta.ChangeVal);
    protected override void OnStop() => Revert(Meta.ChangeVal);
}

public class BaChangeAttrMeta : AttrBuffActionMeta
{
    public long ChangeVal;

    /// <summary>
    /// Only sets the default of the inherited field.
    /// </summary>
    public BaChangeAttrMeta() => ChangeParam = AttrParam.AddRatio1;
}
