namespace Skirmish.Client;

/// <summary>The shop page for fighters, grouped by their type.</summary>
[ResourceConfig("UI/Hall/Mall/UIHallMallRole")]
public sealed class UIHallMallRole : OfferPage
{
    protected override IEnumerable<ShelfItem> GoodsOf(int tab) =>
        Sort(RoleDataMgr.Instance.GetAllRoleDatas((Msg.ROLETYPE)tab, bNot: false), role => role.IsOwn, role => role.ID)
            .Select(ShelfItems.Of);
}
