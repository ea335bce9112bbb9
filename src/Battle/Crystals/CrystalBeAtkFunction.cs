namespace Skirmish.Battle;

/// <summary>Runs functions on attackers of the entity.</summary>
[ResMeta(typeof(CrystalBeAtkFunctionMeta))]
public sealed class CrystalBeAtkFunction : FunctionCrystal<CrystalBeAtkFunctionMeta>
{
    protected override void OnAttach() => Entity!.Unit!.SufferCallback += OnSuffer;
    protected override void OnDetach() => Entity!.Unit!.SufferCallback -= OnSuffer;

    private void OnSuffer(Entity sufferEnt, Entity? atkEnt, ref AttackInfo info)
    {
        var isExcluded = Meta.DmgType != 0 && info.Matches(Meta.DmgType, 0) || Meta.AtkFlag != 0 && info.Matches(0, Meta.AtkFlag);
        if (!isExcluded)
            Exec(atkEnt);
    }
}

/// <summary>Both fields select attacks that are ignored.</summary>
public class CrystalBeAtkFunctionMeta : FunctionCrystalMeta
{
    public DamageTypeMask DmgType;
    public AttackFlag AtkFlag;
}
