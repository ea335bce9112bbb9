namespace Skirmish.Battle;

/// <summary>Changes an attribute depending on the number of nearby entities.</summary>
[ResMeta(typeof(CrystalChgAttrByEntCntMeta))]
public sealed class CrystalChgAttrByEntCnt : StackCrystal<CrystalChgAttrByEntCntMeta>
{
    public override int StateLvl => Meta.AddUp ? base.StateLvl : 0;
    protected override (AttrType Type, long PerStack) Change => (Meta.AttrType, Meta.ChangeVal);

    public override void UpdateFrame() => SetLevel(Meta.GetLevel(Entity!));
    protected override void OnDetach() => SetLevel(0);
}

public class CrystalChgAttrByEntCntMeta : NearbyCount
{
    public AttrType AttrType;
    public long ChangeVal;
}
