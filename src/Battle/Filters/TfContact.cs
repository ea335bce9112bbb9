/*
 * Tests two selected entities for contact, starting from the physics body of the first.
 */
namespace Skirmish.Battle;

/// <summary>The bodies of both entities touch.</summary>
[ResMeta(typeof(TfContactMeta))]
public sealed class TfContact : TargetFilter<TfContactMeta>
{
    protected override bool Check(TfContactMeta meta, GameContext context, Entity? source, Entity? target)
    {
        var first = GameCommon.GetEntity(meta.Ent1, source, target);
        var second = GameCommon.GetEntity(meta.Ent2, source, target);
        // An entity with a body touches itself without a collision test. Without a body on the
        // first entity the result is false, even if both are the same.
        return first?.Physics2D is { } body && (first == second || body.CheckContract(second?.Physics2D));
    }
}

public class TfContactMeta
{
    public EntitySelection Ent1 = EntitySelection.Executer;
    public EntitySelection Ent2 = EntitySelection.Target;
}
