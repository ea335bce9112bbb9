namespace Skirmish.Battle;

/// <summary>Counts the items that the player collects.</summary>
[ResMeta(typeof(TtCollectItemMeta))]
public sealed class TtCollectItem : TalentTask<TtCollectItemMeta>
{
    protected override void OnInitialize() => Entity.OwnerPlayer?.CollectItemCallback += OnCollectItem;
    protected override void OnUninitialize() => Entity.OwnerPlayer?.CollectItemCallback -= OnCollectItem;

    // An item that is listed twice counts twice.
    private void OnCollectItem(uint resId)
    {
        foreach (var id in Meta.ResIds)
        {
            if (id == resId)
                IncProgress(Meta.CollectInc);
        }
    }
}

public class TtCollectItemMeta
{
    [ResId(typeof(EntityRes))] public uint[] ResIds = [];
    public int CollectInc = 1;
}
