namespace Skirmish.Client;

/// <summary>Fighters, by what they are good at.</summary>
[ResourceConfig("UI/Hall/Mall/UIHallMallRole")]
public sealed class UIHallMallRole : OfferPage
{
    protected override IEnumerable<ShelfItem> GoodsOf(int tab) =>
        Sort(RoleDataMgr.Instance.GetAllRoleDatas((Msg.ROLETYPE)tab, bNot: false), role => role.IsOwn, role => role.ID)
            .Select(ShelfItems.Of);
}
