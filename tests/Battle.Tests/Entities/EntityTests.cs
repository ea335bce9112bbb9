/*
 * Checks how the entity manager assigns ids, removes entities, drives component callbacks and
 * searches by distance. The constructor registers two records, from which Create makes entities.
 * DestroySelf only marks an entity, and the removal happens when a frame runs, hence the Run(1)
 * after it. Component callbacks are written to a static list that the test of their order compares
 * as a whole.
 */
namespace Skirmish.Battle.Tests;

public sealed class EntityTests : BattleFixture
{
    private const uint Plain = 900001;
    private const uint Logged = 900002;

    public EntityTests()
    {
        Define(Plain, Com<ComTransform2D>());
        Define(Logged, Com<ComTransform2D>(), Com<ComLogged>(), Com<ComLateLogged>());
        // The list is static and outlives the test instance, so entries of an earlier test would
        // otherwise remain.
        ComLogged.Calls.Clear();
    }

    [Fact]
    public void Ids_are_reused_and_the_last_entity_of_the_list_fills_a_gap()
    {
        var entities = Enumerable.Range(0, 5).Select(_ => Create(Plain)).ToArray();
        Assert.Equal([1u, 2u, 3u, 4u, 5u], entities.Select(e => e.ID));

        entities[2].DestroySelf();
        entities[0].DestroySelf();
        Assert.Same(entities[0], Context.EntityMgr.GetEntity(1));
        Run(1);

        Assert.Null(Context.EntityMgr.GetEntity(1));
        // The result matches removing entity 1 first, when 5 moves to the front and leaves 5, 2,
        // 3, 4, and then entity 3, whose place 4 takes. Code that walks the list can't rely on
        // creation order.
        Assert.Equal([5u, 2u, 4u], Context.EntityMgr.EntityList.Select(e => e.ID));
        // Freed ids return in the order in which their entities were destroyed, 3 before 1, and
        // only then comes the new id 6.
        Assert.Equal([3u, 1u, 6u], Enumerable.Range(0, 3).Select(_ => Create(Plain).ID));
    }

    [Fact]
    public void A_handle_to_a_destroyed_entity_is_invalid_even_if_the_object_is_reused()
    {
        var entity = Create(Plain);
        PoolObjectHandle<Entity> handle = entity;
        entity.DestroySelf();
        Assert.True(handle.IsValidEntity());

        Run(1);
        // The pool hands out the same object again, so a handle must tell apart two uses of one
        // object and can't just compare references.
        Assert.Same(entity, Create(Plain));
        Assert.False(handle.IsValidEntity());
    }

    [Fact]
    public void Components_are_created_in_the_order_of_the_record_and_destroyed_in_reverse_order()
    {
        var entity = Create(Logged);
        // This disables one component by itself. Switching the entity off and on then reaches only
        // ComLogged, as ComLateLogged is still held disabled, and for the same reason only
        // ComLogged logs "disabled" on destruction.
        entity.GetComponent<ComLateLogged>()!.AddDisable();
        entity.Enabled = false;
        entity.Enabled = true;
        entity.DestroySelf();
        Run(1);

        Assert.Equal(
            [
                "ComLogged created", "ComLateLogged created", "ComLogged enabled", "ComLateLogged enabled",
                "ComLateLogged disabled", "ComLogged disabled", "ComLogged enabled", "ComLogged disabled",
                "ComLateLogged destroyed", "ComLogged destroyed",
            ],
            ComLogged.Calls);
    }

    [Fact]
    public void An_unknown_record_creates_no_entity_and_uses_no_id()
    {
        Assert.Null(Context.EntityMgr.CreateEntity(new EntityCreateInfo { ResId = 999999 }));
        Assert.Equal(1u, Create(Plain).ID);
    }

    [Fact]
    public void The_nearest_entity_must_be_within_the_radius_and_the_first_of_equally_near_ones_is_returned()
    {
        var manager = Context.EntityMgr;
        var first = Create(Plain, 2 * FixedMath.One);
        Create(Plain, -2 * FixedMath.One);

        // Both entities are exactly 2 units away, so a radius of 2 finds none: the distance must
        // be smaller than the radius.
        Assert.Null(manager.FindNearestEntity(Vector2d.Zero, 2 * FixedMath.One, Plain, null));
        Assert.Same(first, manager.FindNearestEntity(Vector2d.Zero, 3 * FixedMath.One, Plain, null));
        // A resource id of 0 matches any record, and the predicate then leaves only the second
        // entity.
        Assert.NotSame(first, manager.FindNearestEntity(Vector2d.Zero, 3 * FixedMath.One, 0, e => e != first));
        Assert.Null(manager.FindNearestEntity(Vector2d.Zero, 3 * FixedMath.One, Logged, null));
    }
}

public class ComLogged : ComBase
{
    public static readonly List<string> Calls = [];

    protected override void OnInitialize(EntityCreateInfo createInfo) => LogCall("created");
    protected override void OnUninitialize() => LogCall("destroyed");
    protected override void OnEnable() => LogCall("enabled");
    protected override void OnDisable() => LogCall("disabled");

    /// <summary>
    /// The runtime type gives the name, so the derived component logs under its own name without
    /// overriding anything.
    /// </summary>
    private void LogCall(string call) => Calls.Add($"{GetType().Name} {call}");
}

public sealed class ComLateLogged : ComLogged;
