/*
 * Resolves the entity to change and passes the attribute, the kind of change and the value on to
 * its attributes. It fails only if that entity is missing.
 */
namespace Skirmish.Battle;

/// <summary>Permanently changes an attribute.</summary>
[ResMeta(typeof(FnChangeAttrMeta))]
public sealed class FnChangeAttr : Function<FnChangeAttrMeta>
{
    protected override bool Exec(FnChangeAttrMeta meta, GameContext context, Entity? executor, Entity? target)
    {
        if (GameCommon.GetEntity(meta.Tgt, executor, target) is not { } entity)
            return false;

        // A missing causer does not stop the change; null is passed on instead.
        var causer = GameCommon.GetEntity(meta.Src, executor, target);
        entity.Attr.ChangeAttr(meta.AttrType, meta.ChangeParam, meta.Val, causer, false);
        return true;
    }
}

public class FnChangeAttrMeta
{
    public EntitySelection Src = EntitySelection.Executer;
    public EntitySelection Tgt = EntitySelection.Target;
    public AttrType AttrType;
    public AttrParam ChangeParam;
    public long Val;
}
