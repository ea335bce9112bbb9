/*
 * Listens to the collision events of the owner's body while the buff runs, and passes each new
 * contact that the target filter accepts to Run, with the owner as executor.
 */
namespace Skirmish.Battle;

/// <summary>Runs functions on every entity that the owner starts to touch.</summary>
[ResMeta(typeof(BaCollisionFunctionMeta))]
public sealed class BaCollisionFunction : FunctionBuffAction<BaCollisionFunctionMeta>
{
    private readonly Action<Entity, CollisionPair> _onContact;

    public BaCollisionFunction() => _onContact = OnContact;

    protected override void OnStart() => Owner.Physics2D?.EntityCollisionEvent += _onContact;
    protected override void OnStop() => Owner.Physics2D?.EntityCollisionEvent -= _onContact;

    private void OnContact(Entity touched, CollisionPair pair)
    {
        // Only Enter counts, so a lasting contact does not run the functions again. IsActive is
        // checked because an earlier listener may have ended the buff.
        if (IsActive && pair.Status == CollisionStatus.Enter
            && TargetFilter.Check(Meta.Filter, Owner.GameContext, Owner, touched))
            Run(Owner, touched);
    }
}

public class BaCollisionFunctionMeta : FunctionBuffActionMeta
{
    public TargetFilterRes[] Filter = [];
}
