/*
 * Walks the entity list of the battle by index and checks the filters just before each entity's
 * turn, so changes made by earlier functions count.
 */
namespace Skirmish.Battle;

/// <summary>Runs functions on each entity of the battle that passes the filters, including entities that are created meanwhile.</summary>
[ResMeta(typeof(FnSearchAllEntityMeta))]
public sealed class FnSearchAllEntity : Function<FnSearchAllEntityMeta>
{
    private const int MaxNewEntities = 1000;

    protected override bool Exec(FnSearchAllEntityMeta meta, GameContext context, Entity? executor, Entity? target)
    {
        var entities = context.EntityMgr.EntityList;
        // Fixed before the loop starts: with 200 entities the limit is 1200, and reaching that
        // index means the list has kept growing.
        var limit = entities.Count + MaxNewEntities;
        // Count must be read on each pass, or entities appended by the functions would get no
        // turn.
        for (var i = 0; i < entities.Count; i++)
        {
            if (i == limit)
            {
                Log.Error("Infinite loop: functions create entities on which the same functions run.");
                break;
            }

            if (TargetFilter.Check(meta.Filter, context, executor, entities[i]))
                FunctionManager.ExecFunction(meta.Funcs, context, executor, entities[i]);
        }

        return true;
    }

    protected override void Warmup(FnSearchAllEntityMeta meta, uint skinId) => Warmupper.WarmupFunction(meta.Funcs, skinId);
}

public class FnSearchAllEntityMeta
{
    public TargetFilterRes[] Filter = [];
    public FunctionRes[] Funcs = [];
}
