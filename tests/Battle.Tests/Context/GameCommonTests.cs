/*
 * Checks three independent helpers: the rank of a unit type under a selection priority, the
 * weighted choice of an id, and the life cycle of contact records. FixedRandom replaces the random
 * source, so that a test decides which entry is hit.
 */
namespace Skirmish.Battle.Tests;

public class GameCommonTests
{
    /// <summary>
    /// A higher rank is preferred. The same type moves with the priority: a role has rank 3 under
    /// PlayerFirst and 1 under PlayerLast. Combined flags, as for a tower that is also a building,
    /// give a single rank.
    /// </summary>
    [Theory]
    [InlineData(UnitTypeFlag.Role, UnitSelectionPriorty.PlayerFirst, 3)]
    [InlineData(UnitTypeFlag.Monster, UnitSelectionPriorty.PlayerFirst, 2)]
    [InlineData(UnitTypeFlag.Building | UnitTypeFlag.Tower, UnitSelectionPriorty.PlayerFirst, 1)]
    [InlineData(UnitTypeFlag.OtherUnit, UnitSelectionPriorty.PlayerFirst, 0)]
    [InlineData(UnitTypeFlag.Building, UnitSelectionPriorty.Default, 1)]
    [InlineData(UnitTypeFlag.Device, UnitSelectionPriorty.BuildingLast, 2)]
    [InlineData(UnitTypeFlag.Role, UnitSelectionPriorty.PlayerLast, 1)]
    [InlineData(UnitTypeFlag.Building, UnitSelectionPriorty.Bmdp, 4)]
    [InlineData(UnitTypeFlag.Building, UnitSelectionPriorty.Mdbp, 2)]
    public void The_selection_priority_of_a_unit_depends_on_its_type(UnitTypeFlag type, UnitSelectionPriorty priority, int rank) =>
        Assert.Equal(rank, GameCommon.GetSelectionPrioriy(type, priority));

    [Theory]
    [InlineData(0, 11)]
    [InlineData(99, 11)]
    [InlineData(100, 22)]
    [InlineData(199, 22)]
    [InlineData(200, 33)]
    public void A_weighted_selection_returns_the_entry_whose_range_contains_the_random_number(long number, uint id)
    {
        // An entry without an explicit weight counts 100. The ranges are therefore 0 to 99, 100 to
        // 199 and 200 to 399, and each includes its lower bound.
        IdWeight[] weights = [new() { Id = 11 }, new() { Id = 22 }, new() { Id = 33, Weight = 200 }];
        Assert.Equal(id, IdWeight.GetRandId(weights, new FixedRandom(number)));
    }

    [Fact]
    public void A_weighted_selection_returns_0_if_no_entry_has_a_weight()
    {
        // An empty list and a total weight of 0 leave no range to choose from, so the result is 0
        // instead of an error.
        Assert.Equal(0u, EntityIdWeight.GetRandId([], new FixedRandom(5)));
        Assert.Equal(0u, EntityIdWeight.GetRandId([new() { Id = 7, Weight = 0 }], new FixedRandom(5)));
    }

    [Fact]
    public void Ended_contacts_are_kept_for_one_update_and_then_removed_one_per_update()
    {
        var (a, b) = (new Entity(), new Entity());
        var records = new List<EntityContactInfo>();

        // The status is 2 for a new contact, 3 for a continuing one and 1 in the update where it
        // ends. Each later update removes one ended record, and a record that has to wait shows 0,
        // so two contacts that end together need two further updates to disappear.
        EntityContactInfo.UpdateContactList(records, [a, b]);
        Assert.Equal([2, 2], Statuses());

        EntityContactInfo.UpdateContactList(records, [a, b]);
        Assert.Equal([3, 3], Statuses());

        EntityContactInfo.UpdateContactList(records, []);
        Assert.Equal([1, 1], Statuses());

        EntityContactInfo.UpdateContactList(records, []);
        Assert.Equal([0], Statuses());

        EntityContactInfo.UpdateContactList(records, []);
        Assert.Empty(records);

        IEnumerable<int> Statuses() => records.Select(record => record.Status);
    }

    private sealed class FixedRandom(long value) : IRandom
    {
        public long NextRandom() => value;
    }
}
