namespace Skirmish.Battle;

/// <summary>Changes an attribute depending on the number of entities nearby.</summary>
[ResMeta(typeof(TaChangeAttrByEntCntMeta))]
public sealed class TaChangeAttrByEntCnt : TalentAction<TaChangeAttrByEntCntMeta>, IFrameUpdator
{
    private SafeLinkNode<IFrameUpdator> _updateNode = null!;

    public int Level
    {
        get;
        private set
        {
            if (field == value)
                return;

            Change(GetVal(Meta.Val) * field, inv: true);
            field = value;
            Change(GetVal(Meta.Val) * value, inv: false);
        }
    }

    public void UpdateFrame() => Level = Meta.GetLevel(Entity);

    public override void RefreshTaskProgress(int oldVal, int newVal)
    {
        if (Meta.Val.Type == TaValueType.Fixed)
            return;

        Change(GetVal(Meta.Val, oldVal) * Level, inv: true);
        Change(GetVal(Meta.Val, newVal) * Level, inv: false);
    }

    protected override void OnInitialize() => _updateNode = Entity.GameContext.UpdateMdl.AddUpdator(FrameUpdatePriority.Post, this);

    protected override void OnUninitialize()
    {
        Level = 0;
        _updateNode.Removed = true;
    }

    private void Change(long value, bool inv)
    {
        if (value != 0)
            Entity.Attr.ChangeAttr(Meta.AttrType, Meta.ChangeParam, value, null, inv);
    }
}

public class TaChangeAttrByEntCntMeta : NearbyCount
{
    public AttrType AttrType;
    public AttrParam ChangeParam;
    public TaLongValue Val = new();
}
