namespace Skirmish.Battle.Tests;

public class GameCommonTests
{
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
    public void Kinds_of_units_rank_by_scheme(UnitTypeFlag kind, UnitSelectionPriorty scheme, int rank) =>
        Assert.Equal(rank, GameCommon.GetSelectionPrioriy(kind, scheme));

    [Theory]
    [InlineData(0, 11)]
    [InlineData(99, 11)]
    [InlineData(100, 22)]
    [InlineData(199, 22)]
    [InlineData(200, 33)]
    public void The_draw_falls_on_the_entry_whose_share_holds_it(long drawn, uint id)
    {
        IdWeight[] weights = [new() { Id = 11 }, new() { Id = 22 }, new() { Id = 33, Weight = 200 }];
        Assert.Equal(id, IdWeight.GetRandId(weights, new Fixed(drawn)));
    }

    [Fact]
    public void Nothing_is_drawn_from_nothing()
    {
        Assert.Equal(0u, EntityIdWeight.GetRandId([], new Fixed(5)));
        Assert.Equal(0u, EntityIdWeight.GetRandId([new() { Id = 7, Weight = 0 }], new Fixed(5)));
    }

    [Fact]
    public void A_contact_is_remembered_for_one_update_and_records_leave_one_by_one()
    {
        var (a, b) = (new Entity(), new Entity());
        var records = new List<EntityContactInfo>();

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

    private sealed class Fixed(long value) : IRandom
    {
        public long NextRandom() => value;
    }
}
