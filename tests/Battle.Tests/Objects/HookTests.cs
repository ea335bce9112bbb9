/*
 * Tests a hook that flies from its owner, catches a unit or a wall, and then pulls either the
 * target or the owner. ThrowHook defines and creates it, and the tests run enough frames for
 * flight and return. While it pulls, it puts restrictions on the entities involved; the tests
 * check that they are lifted at the end and also when the hook is destroyed halfway.
 */
namespace Skirmish.Battle.Tests;

/// <summary>
/// The wall fills x 12 and 13 in the row at y = 5, with five open rows below it, so it lies in the
/// path of a hook thrown to the right from (5, 5).
/// </summary>
public sealed class HookTests() : MapObjectFixture(Draw([.. OpenRows(9), "............##......", .. OpenRows(5)]))
{
    /// <summary>
    /// A release has to lift all four, so the tests look for any that is left.
    /// </summary>
    private static readonly EntityAbnormityType[] Restrictions =
        [EntityAbnormityType.ForbidMove, EntityAbnormityType.ForbidSkill, EntityAbnormityType.PauseMove, EntityAbnormityType.PauseSkill];

    [Fact]
    public void A_hook_pulls_its_target_to_the_owner_and_releases_it_there()
    {
        var victim = CreateUnit(9, camp: 2);
        var caught = new List<Entity>();
        var hook = ThrowHook(HookActionType.PullTarget);
        // Subscribing before the first frame makes sure that the catch is seen.
        hook.HookEntityCallback += (_, entity) => caught.Add(entity);
        // The hook flies 20 units per second, or 0.8 per frame, so a victim 4 units away is
        // reached in about 5 frames. Pulling it back at 0.4 per frame takes about 10 of the 30
        // that follow.
        Run(6);
        Assert.Equal([victim], caught);
        Assert.Equal(("caught", true), (LoggedNames, victim.Abnormity.Check(EntityAbnormityType.ForbidMove)));

        Run(30);
        Assert.InRange(GetPos(victim).X, 5, 6);
        Assert.Equal(("done", true, false), (LoggedNames, hook.Entity == null, IsRestricted(victim)));
    }

    [Fact]
    public void A_hook_that_hits_a_wall_pulls_its_owner_there()
    {
        var hook = ThrowHook(HookActionType.PullOwner);
        Run(11);
        Assert.Equal("caught", LoggedNames);
        Assert.True(Character.Abnormity.Check(EntityAbnormityType.PauseMove));
        Run(30);
        Assert.InRange(GetPos(Character).X, 10, 12);
        Assert.Equal(("done", false), (LoggedNames, IsRestricted(Character)));
    }

    [Theory]
    [InlineData(HookActionType.PullTarget)]
    [InlineData(HookActionType.PullOwner)]
    public void Destroying_a_hook_releases_its_target_and_its_owner(HookActionType type)
    {
        var victim = CreateUnit(9, camp: 2);
        var hook = ThrowHook(type);
        Run(6);
        Assert.True(IsRestricted(victim) || IsRestricted(Character));
        hook.Entity.DestroySelf();
        Run(1);
        Assert.False(IsRestricted(victim) || IsRestricted(Character));
    }

    [Fact]
    public void A_hook_that_hits_nothing_returns_after_its_maximum_distance()
    {
        // The hook starts where its owner stands, and at y = 12 no wall is in its way.
        MoveTo(Character, 5, 12);
        var hook = ThrowHook(HookActionType.PullTarget, y: 12);
        // The full 10 units take 12.5 frames, so the hook is near x = 15 and about to return. The
        // way back takes 25 frames.
        Run(14);
        Assert.InRange(GetPos(hook.Entity).X, 14, 15.4);
        Run(30);
        Assert.Null(hook.Entity);
    }

    private static IEnumerable<string> OpenRows(int rows) => Enumerable.Repeat(new string('.', 20), rows);

    private ComHook ThrowHook(HookActionType type, double y = 5)
    {
        // Units and terrain share this action, so the same names are logged whatever the hook
        // hits.
        var action = new HookAction { Type = type, Fn = LogCall("caught"), FnEnd = LogCall("done") };
        var meta = new ResMetaHook
        {
            PushSpeed = 20 * One,
            PullSpeed = 10 * One,
            MaxDistance = 10 * One,
            EntActions = [new() { Action = action }],
            TerrainActions = [new() { Action = action }],
        };
        var body = CircleBody(PhysicsLayer.Bullet);
        body.TargetMask = PhysicsLayer.Unit | PhysicsLayer.Block;
        Define(MapObject, Com<ComTransform2D>(), Com<ComPhysics2D>(body), Com<ComHook>(meta));
        var info = new EntityCreateInfo { ResId = MapObject, Owner = Character, CampId = 1, Pos = Character.Transform2D.Pos };
        // The direction has length 3. It must not multiply the speed, or the hook would have
        // turned back long before the distance test looks at it.
        info.AddMeta(new ComHookDynMeta { Dir = new Vector2d(3 * One, 0) });
        return Context.EntityMgr.CreateEntity(info)!.GetComponent<ComHook>()!;
    }

    private static bool IsRestricted(Entity entity) => Array.Exists(Restrictions, entity.Abnormity.Check);
}
