/*
 * Covers objects that bring other entities into the battle: supply boxes, spawners, drop carriers
 * and the object that revives a dying player, together with the drop action GaDrop. The
 * constructor defines two plain bodies that serve as spawned things and start at half a unit of
 * height. Most expectations follow from frames of 40 ms, so changing a time in a resource means
 * recounting the frames.
 */
namespace Skirmish.Battle.Tests;

/// <summary>Objects that create other objects or revive players.</summary>
public sealed class SpawningObjectTests : MapObjectFixture
{
    private const uint Loot = 900780;
    private const uint Rare = 900781;

    public SpawningObjectTests()
    {
        foreach (var resId in new[] { Loot, Rare })
            Define(
                resId,
                Com<ComTransform2D>(new ResMetaTransform2D { Height = One / 2 }),
                Com<ComPhysics2D>(CircleBody(PhysicsLayer.MapObj)));
    }

    [Fact]
    public void A_supply_box_opens_after_an_uninterrupted_contact()
    {
        var box = CreateObject<ComSupplyBox>(new ResSupplyBox
        {
            OpenTimeMs = 320,
            MinRadius = 2 * One,
            MaxRadius = 3 * One,
            SpawnList =
            [
                new() { Ents = [new() { Id = Loot }] },
                new() { Ents = [new() { Id = Rare, Weight = 0 }] },
                new() { Ents = [new()] },
            ],
        }).GetComponent<ComSupplyBox>()!;
        Run(3);
        // Three frames are 120 of 320 ms, a progress of about 0.38. Leaving the box resets it to 0
        // instead of pausing it.
        Assert.InRange(box.Progress, One / 5, One * 4 / 5);
        MoveTo(Character, 9);
        Run(3);
        Assert.Equal(0, box.Progress);

        MoveTo(Character, 5);
        // Opening takes 8 frames from the start again; the box has then vanished and left its
        // loot.
        Run(11);
        Assert.Empty(FindAll(MapObject));
        Assert.Empty(FindAll(Rare));
        var loot = Assert.Single(FindAll(Loot));
        Run(40);
        Assert.Equal(0, loot.Transform2D.HeightPos);
        // The loot lands in the ring between MinRadius and MaxRadius around the box, with a
        // tolerance of a tenth.
        Assert.InRange(loot.Transform2D.Pos.Distance(new Vector2d(5 * One, 5 * One)), 19 * One / 10, 31 * One / 10);
    }

    [Theory]
    [InlineData(1, true)]
    [InlineData(2, false)]
    public void Only_team_mates_can_revive_a_player(uint camp, bool isRevived)
    {
        var player = AddPlayer(7, 1, Fighter);
        player.ChangeRole(Fighter);
        var role = player.RoleEntity!;
        role.Unit!.GoDie(DeathReason.Logic, null);
        var dyingPlayer = new ResDyingPlayer { SaveTimeMs = 400, ReviveHpRatio = One / 2 };
        Define(Loot, Com<ComTransform2D>(), Com<ComPhysics2D>(CreateSensorBody()), Com<ComDyingPlayer>(dyingPlayer));
        // The camp under test is that of the object, which stands where Character can touch it at
        // once.
        Context.EntityMgr.CreateEntity(new() { ResId = Loot, OwnerPlayer = player, CampId = camp, Pos = Character.Transform2D.Pos });
        // These are 600 ms, more than the 400 ms of contact that a rescue takes. For the other
        // camp, the role stays dead and the object remains.
        Run(15);
        Assert.Equal((isRevived, isRevived), (role.Unit.IsAlive, FindAll(Loot) is []));
        if (isRevived)
            Assert.Equal((50 * One, (5, 5)), (role.Unit.HpAttr.Value, GetPos(role)));
    }

    [Theory]
    [InlineData(RespawnMethod.Auto, 3)]
    [InlineData(RespawnMethod.Move, 1)]
    [InlineData(RespawnMethod.Destroy, 1)]
    public void A_spawner_can_wait_until_its_last_entity_was_moved_or_destroyed(RespawnMethod method, int count)
    {
        var meta = new ResSpawner { Rm = method, GenDelayMs = 400, GenTimeMs = 200, EntityIds = [Loot] };
        var spawner = CreateObject<ComSpawner>(meta, x: 9).GetComponent<ComSpawner>()!;
        // The time starts at 200 - 400 = -200 and a batch is due at 200, so the first one comes
        // after 400 ms, in frame 10. Auto goes on every 5 frames, with batches in frames 10, 15
        // and 20.
        Assert.Equal((Loot, -200, 0), (spawner.NextSpawnResId, spawner.CurSpawnTimeMs, FindAll(Loot).Length));
        Run(20);
        Assert.Equal((count, count), (FindAll(Loot).Length, spawner.SpawnedBatchCount));

        // Movement that the spawner itself causes does not count.
        MoveTo(spawner.Entity, 12);
        Assert.Equal((12, 5), GetPos(spawner.LastSpawnEntity!));
        Run(5);
        Assert.Equal(method == RespawnMethod.Auto ? 4 : 1, spawner.SpawnedBatchCount);

        MoveTo(spawner.LastSpawnEntity!, 14);
        Run(5);
        // Being moved away frees the place for Move, but Destroy goes on waiting.
        Assert.Equal(method switch { RespawnMethod.Auto => 5, RespawnMethod.Move => 2, _ => 1 }, spawner.SpawnedBatchCount);

        spawner.LastSpawnEntity!.DestroySelf();
        Run(6);
        // A destroyed entity frees the place for Move as well as for Destroy.
        Assert.Equal(method switch { RespawnMethod.Auto => 6, RespawnMethod.Move => 3, _ => 2 }, spawner.SpawnedBatchCount);
    }

    [Fact]
    public void ComDropDown_descends_with_its_load_and_releases_it_on_the_ground()
    {
        var meta = new ResMetaDropDown { Height = One, Speed = 5 * One };
        var carrier = CreateObject<ComDropDown>(meta, dynMeta: new DynDropDownData { EntResId = Loot });
        var load = Assert.Single(FindAll(Loot));
        // The load keeps its own height, half that of the carrier, and its collider stays off
        // during the descent.
        Assert.Equal((One, One / 2, false), (carrier.Transform2D.HeightPos, load.Transform2D.HeightPos, load.Physics2D!.IsColliderEnable));
        Run(2);
        // At speed 5, a frame lowers both by 0.2. The load has 0.1 left, so the third frame lands
        // it at 0 and removes the carrier, though that was still higher.
        Assert.Equal((600_000, 100_000), (carrier.Transform2D.HeightPos, load.Transform2D.HeightPos));
        Run(1);
        Assert.Equal(
            (0, 0, true, 0u),
            (FindAll(MapObject).Length, load.Transform2D.HeightPos, load.Physics2D.IsColliderEnable, load.Abnormity.GetMask()));
    }

    [Fact]
    public void GaDrop_moves_an_entity_at_constant_speed_and_protects_it_until_it_lands()
    {
        Context.AddAction<GaDrop>(new GaDropParam { Entity = Character, StartHeight = One, Vel = new Vector2d(5 * One, 0) });
        Assert.Equal((One, true), (Character.Transform2D.HeightPos, Character.Abnormity.Check(EntityAbnormityType.IgnoreDamage)));
        Run(5);
        // Five frames are 0.2 seconds, which at speed 5 is one unit, from x = 5 to 6.
        Assert.Equal((6, 5), GetPos(Character));
        Run(30);
        Assert.Equal((0, 0u), (Character.Transform2D.HeightPos, Character.Abnormity.GetMask()));
    }

    private static ResMetaPhysics2D CreateSensorBody()
    {
        var body = CircleBody(PhysicsLayer.MapObj);
        body.TargetMask = PhysicsLayer.Unit;
        return body;
    }
}
