namespace Skirmish.Battle;

/// <summary>Makes the strongest skills charge faster or slower.</summary>
[ResMeta(typeof(TaSkillChargetRatioModifyMeta))]
public sealed class TaSkillChargetRatioModify : TalentAction<TaSkillChargetRatioModifyMeta>
{
    protected override void OnInitialize() => Entity.Skill?.StoreModifiers += OnStore;
    protected override void OnUninitialize() => Entity.Skill?.StoreModifiers -= OnStore;

    private void OnStore(SkillStoreType storeType, ref long ratio) => SkillStoreModifyItem.Apply(Meta.Items, storeType, ref ratio);
}

public class TaSkillChargetRatioModifyMeta
{
    public SkillStoreModifyItem[] Items = [];
}
