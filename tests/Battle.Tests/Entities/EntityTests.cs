namespace Skirmish.Battle.Tests;

public sealed class EntityTests : BattleFixture
{
    private const uint Plain = 900001;
    private const uint Loud = 900002;

    public EntityTests()
    {
        Define(Plain, Com<ComTransform2D>());
        Define(Loud, Com<ComTransform2D>(), Com<ComListed>(), Com<ComLateListed>());
        ComListed.Calls.Clear();
    }

    [Fact]
    public void Ids_come_back_newest_first_and_the_last_entity_fills_a_gap()
    {
        var entities = Enumerable.Range(0, 5).Select(_ => Create(Plain)).ToArray();
        Assert.Equal([1u, 2u, 3u, 4u, 5u], entities.Select(e => e.ID));

        entities[2].DestroySelf();
        entities[0].DestroySelf();
        Assert.Same(entities[0], Context.EntityMgr.GetEntity(1));
        Run(1);

        Assert.Null(Context.EntityMgr.GetEntity(1));
        Assert.Equal([5u, 2u, 4u], Context.EntityMgr.EntityList.Select(e => e.ID));
        Assert.Equal([3u, 1u, 6u], Enumerable.Range(0, 3).Select(_ => Create(Plain).ID));
    }

    [Fact]
    public void A_handle_reads_as_empty_after_its_entity_although_the_object_lives_again()
    {
        var entity = Create(Plain);
        PoolObjectHandle<Entity> handle = entity;
        entity.DestroySelf();
        Assert.True(handle.IsValidEntity());

        Run(1);
        Assert.Same(entity, Create(Plain));
        Assert.False(handle.IsValidEntity());
    }

    [Fact]
    public void Components_come_in_the_order_of_the_record_and_go_the_other_way()
    {
        var entity = Create(Loud);
        entity.GetComponent<ComLateListed>()!.AddDisable();
        entity.Enabled = false;
        entity.Enabled = true;
        entity.DestroySelf();
        Run(1);

        Assert.Equal(
            [
                "ComListed made", "ComLateListed made", "ComListed on", "ComLateListed on",
                "ComLateListed off", "ComListed off", "ComListed on", "ComListed off",
                "ComLateListed gone", "ComListed gone",
            ],
            ComListed.Calls);
    }

    [Fact]
    public void An_unknown_record_makes_no_entity_and_uses_no_id()
    {
        Assert.Null(Context.EntityMgr.CreateEntity(new EntityCreateInfo { ResId = 999999 }));
        Assert.Equal(1u, Create(Plain).ID);
    }

    [Fact]
    public void The_nearest_entity_lies_within_the_radius_and_the_first_of_equals_wins()
    {
        var manager = Context.EntityMgr;
        var first = Create(Plain, 2 * FixedMath.One);
        Create(Plain, -2 * FixedMath.One);

        Assert.Null(manager.FindNearestEntity(Vector2d.Zero, 2 * FixedMath.One, Plain, null));
        Assert.Same(first, manager.FindNearestEntity(Vector2d.Zero, 3 * FixedMath.One, Plain, null));
        Assert.NotSame(first, manager.FindNearestEntity(Vector2d.Zero, 3 * FixedMath.One, 0, e => e != first));
        Assert.Null(manager.FindNearestEntity(Vector2d.Zero, 3 * FixedMath.One, Loud, null));
    }
}

public class ComListed : ComBase
{
    public static readonly List<string> Calls = [];

    protected override void OnInitialize(EntityCreateInfo createInfo) => Note("made");
    protected override void OnUninitialize() => Note("gone");
    protected override void OnEnable() => Note("on");
    protected override void OnDisable() => Note("off");

    private void Note(string call) => Calls.Add($"{GetType().Name} {call}");
}

public sealed class ComLateListed : ComListed;
