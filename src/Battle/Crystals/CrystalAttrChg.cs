namespace Skirmish.Battle;

/// <summary>Changes attributes while the crystal is attached.</summary>
[ResMeta(typeof(CrystalAttrChgMeta))]
public sealed class CrystalAttrChg : Crystal<CrystalAttrChgMeta>
{
    protected override void OnAttach() => AttrChgItem.Change(Meta.Items, Entity!, inv: false);
    protected override void OnDetach() => AttrChgItem.Change(Meta.Items, Entity!, inv: true);
}

public class CrystalAttrChgMeta
{
    public AttrChgItem[] Items = [new()];
}
