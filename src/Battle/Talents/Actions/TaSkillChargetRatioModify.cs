namespace Skirmish.Battle;

/// <summary>Changes how fast ultimate skills are charged.</summary>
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
