/*
 * Adds Exp to the target's experience attribute with the executor as source. The target is used
 * directly, with no entity selection.
 */
namespace Skirmish.Battle;

/// <summary>Gives experience to the target.</summary>
[ResMeta(typeof(FnChangeExpMeta))]
public sealed class FnChangeExp : Function<FnChangeExpMeta>
{
    protected override bool Exec(FnChangeExpMeta meta, GameContext context, Entity? executor, Entity? target)
    {
        if (target == null)
            return false;

        target.Attr.ChangeAttr(AttrType.Exp, AttrParam.Add1, meta.Exp, executor, false);
        return true;
    }
}

public class FnChangeExpMeta
{
    public long Exp;
}
