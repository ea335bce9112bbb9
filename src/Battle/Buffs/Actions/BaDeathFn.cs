/*
 * Calls React from the death callback of the owner's unit while the buff runs; an owner without a
 * unit never triggers it.
 */
namespace Skirmish.Battle;

/// <summary>Runs functions when the owner dies.</summary>
[ResMeta(typeof(BaDeathFnMeta))]
public sealed class BaDeathFn : FunctionBuffAction<BaDeathFnMeta>
{
    private readonly Action<ComGameUnit, Entity?> _onDeath;

    public BaDeathFn() => _onDeath = (_, _) => React();

    protected override void OnStart() => Owner.Unit?.DeathCallback += _onDeath;
    protected override void OnStop() => Owner.Unit?.DeathCallback -= _onDeath;
}

public class BaDeathFnMeta : FunctionBuffActionMeta;
