/*
 * Tests items that act on touch, items that wait to be used, and items that a character carries,
 * drops or throws. The constructor puts a fighter of camp 1 at (5, 5), and a test defines its own
 * item record before creating the item at the same place, so that contact comes within a few
 * frames. The item is the side that looks for units; the fighter's body targets nothing. Carrying
 * links two components, the item's state and the package's current item, and the tests check that
 * both agree.
 */
namespace Skirmish.Battle.Tests;

public sealed class ItemTests : BattleFixture
{
    private const uint Fighter = 900141;
    private const uint Item = 900142;
    private const long One = FixedMath.One;

    private readonly Entity _fighter;

    public ItemTests()
    {
        Define(
            Fighter,
            Com<ComTransform2D>(new ResMetaTransform2D { Height = One }),
            Com<ComPhysics2D>(CircleBody(PhysicsLayer.Unit, 0)),
            Com<ComMovement>(),
            Com<ComPlayerUnit>(new ResPlayerUnit { MaxHp = 100 * One }),
            Com<ComCarryPackage>());
        _fighter = Create(Fighter, 5 * One, 5 * One);
    }

    [Fact]
    public void An_item_takes_effect_on_the_first_character_that_touches_it()
    {
        DefineItem<ComItem>(new ResItem { Functions = [Heal(30)] });
        var item = Create(Item, 5 * One, 5 * One, camp: 0);
        // With 50 of 100 points, the 30 healed stay below the maximum and can be read exactly.
        _fighter.Unit!.HpAttr.SetBaseValue(50 * One, null);
        Run(5);

        Assert.Equal((80 * One, true), (_fighter.Unit.HpAttr.Value, item.Destroyed));
    }

    /// <summary>
    /// Two uses at 20 points each give 50 + 40 = 90. A one-time item refuses the second use, which
    /// leaves 70.
    /// </summary>
    [Theory]
    [InlineData(true, 70)]
    [InlineData(false, 90)]
    public void A_usable_item_only_takes_effect_when_it_is_used(bool oneTime, long hp)
    {
        DefineItem<ComExecItem>(new ResExecItem { Fn = [Heal(20)], OneTime = oneTime });
        Create(Item, 5 * One, 5 * One, camp: 0);
        _fighter.Unit!.HpAttr.SetBaseValue(50 * One, null);
        Run(3);

        var item = ComExecItem.FindNearestItem(_fighter)!;
        // The tuple is evaluated from left to right, so the second value belongs to the second
        // use.
        Assert.Equal((true, !oneTime), (item.Execute(_fighter), item.Execute(_fighter)));
        Assert.Equal(hp * One, _fighter.Unit.HpAttr.Value);
    }

    [Fact]
    public void A_carried_item_is_held_above_its_carrier_and_falls_when_that_dies()
    {
        var item = CreateCarryItem();
        var states = new List<CarryItemState>();
        // The callback has to be set before the frames in which the item is picked up, or Carrying
        // would be missing from the list.
        item.StateChangeCallback += (_, _, state) => states.Add(state);
        Run(3);
        var package = _fighter.GetComponent<ComCarryPackage>()!;
        Assert.Equal((item, false), (package.CurItem, item.Entity.Physics2D!.IsColliderEnable));

        _fighter.Transform2D.Pos = new Vector2d(9 * One, 5 * One);
        // The item takes its carrier's new place in the next frame, 1.5 units above the ground.
        Run(1);
        Assert.Equal((_fighter.Transform2D.Pos, 1_500_000), (item.Entity.Transform2D.Pos, item.Entity.Transform2D.HeightPos));

        _fighter.Unit!.GoDie(DeathReason.Logic, null);
        // Enough frames for the fall. The dead fighter is still nearby but must not pick the item
        // up again, although its collider is back on.
        Run(30);
        Assert.Equal([CarryItemState.Carrying, CarryItemState.Dropping, CarryItemState.Default], states);
        Assert.Equal((null, 0, true), (package.CurItem, item.Entity.Transform2D.HeightPos, item.Entity.Physics2D!.IsColliderEnable));
    }

    [Fact]
    public void If_two_characters_pick_up_an_item_at_once_only_one_gets_it()
    {
        // The item belongs to camp 1, so the first fighter cannot take it and the two of camp 2
        // compete.
        DefineItem<ComCarryItem>(new ResCarryItem { Flag = CarryItemFlag.EnemyCampCarry });
        var item = Create(Item, 5 * One, 5 * One, camp: 1).GetComponent<ComCarryItem>()!;
        var other = Create(Fighter, 5 * One, 5 * One, camp: 2);
        var late = Create(Fighter, 5 * One, 5 * One, camp: 2);
        Run(1);
        // Both calls come without a frame between them, so the second one meets an item that is
        // already taken.
        ComCarryItem.CarryItem(other);
        ComCarryItem.CarryItem(late);
        // The death of the one who got nothing must not make the other drop the item.
        late.Unit!.GoDie(DeathReason.Logic, null);
        Assert.Equal((CarryItemState.Carrying, other), (item.State, item.Entity.DirectOwner));
    }

    [Fact]
    public void A_thrown_item_can_only_be_picked_up_by_its_thrower_after_it_has_landed()
    {
        var item = CreateCarryItem();
        Run(3);
        var package = _fighter.GetComponent<ComCarryPackage>()!;
        package.Drop(new Vector2d(One, 0));
        Run(9);
        Assert.Equal((CarryItemState.Dropping, null), (item.State, package.CurItem));

        // With an acceleration of 20 units per second squared, the item falls by 1.5 units in 10 frames. It lands in frame 11,
        // and its thrower picks it up in the next one.
        Run(2);
        // The 0.4 units are ten frames of 0.04 seconds at one unit per second. The item is still
        // close enough to touch its thrower.
        Assert.Equal(5_400_000, item.Entity.Transform2D.Pos.x);
        Run(1);
        Assert.Equal(item, package.CurItem);
    }

    /// <summary>
    /// The fighter is of camp 1. For it, an item of camp 0 counts as one of the enemy camp.
    /// </summary>
    [Theory]
    [InlineData(CarryItemFlag.SelfCampCarry, 1, true)]
    [InlineData(CarryItemFlag.SelfCampCarry, 2, false)]
    [InlineData(CarryItemFlag.EnemyCampCarry, 0, true)]
    [InlineData(CarryItemFlag.EnemyCampCarry, 1, false)]
    public void The_flags_of_an_item_determine_which_camp_can_carry_it(CarryItemFlag flag, uint camp, bool isCarried)
    {
        DefineItem<ComCarryItem>(new ResCarryItem { Flag = flag | CarryItemFlag.AdjustToOwnerCamp });
        var item = Create(Item, 5 * One, 5 * One, camp);
        Run(3);

        // AdjustToOwnerCamp gives a carried item the camp of its carrier, as 0 becomes 1. One that
        // was not picked up keeps its own.
        Assert.Equal((isCarried, isCarried ? 1 : camp), (item.DirectOwner == _fighter, item.CampId));
    }

    private ComCarryItem CreateCarryItem()
    {
        DefineItem<ComCarryItem>(new ResCarryItem());
        return Create(Item, 5 * One, 5 * One, camp: 0).GetComponent<ComCarryItem>()!;
    }

    /// <summary>
    /// This replaces the record under the shared id, so it has to come before Create. The body is
    /// that of a map object that targets units.
    /// </summary>
    private static void DefineItem<T>(object meta)
        where T : ComBase =>
        Define(Item, Com<ComTransform2D>(), Com<ComPhysics2D>(CircleBody(PhysicsLayer.MapObj, PhysicsLayer.Unit)), Com<T>(meta));

    private static ResMetaPhysics2D CircleBody(PhysicsLayer layer, PhysicsLayer targets)
    {
        var body = new ResMetaPhysics2D { Mask = layer, TargetMask = targets };
        body.Def.SetType((int)ShapeType.Circle);
        return body;
    }

    private static FunctionRes Heal(long points) => Fn<FnRecover>(new FnRecoverMeta { Value = points * One });
}
