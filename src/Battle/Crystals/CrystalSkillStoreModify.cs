namespace Skirmish.Battle;

/// <summary>Changes how fast ultimate skills charge.</summary>
[ResMeta(typeof(CrystalSkillStoreModifyMeta))]
public sealed class CrystalSkillStoreModify : Crystal<CrystalSkillStoreModifyMeta>
{
    protected override void OnAttach() => Entity!.Skill!.StoreModifiers += OnStore;
    protected override void OnDetach() => Entity!.Skill!.StoreModifiers -= OnStore;

    private void OnStore(SkillStoreType storeType, ref long ratio) => SkillStoreModifyItem.Apply(Meta.Items, storeType, ref ratio);
}

public class CrystalSkillStoreModifyMeta
{
    public SkillStoreModifyItem[] Items = [];
}
