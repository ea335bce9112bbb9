namespace Skirmish.Client;

/// <summary>The list of fighters, grouped by type. Pressing a card opens <see cref="UIHallRoleInfoDetail"/>.</summary>
[ResourceConfig("UI/Hall/UIHallRoleInfo")]
public sealed class UIHallRoleInfo : HallScreen<UIHallRoleInfo>
{
    // The currencies by whose price the cards can be sorted. Null for the default order.
    private static readonly Msg.ITEMTYPE?[] Sortings = [null, Msg.ITEMTYPE.Money, Msg.ITEMTYPE.Diamond];

    public TabButtonGroup Tabs;
    public ScrollView Scroll;
    public RowList Cards;

    /// <summary>Shows only fighters that the player does not own.</summary>
    public Toggle TogNot;
    public Label TxtSort;
    public Label TxtCount;

    /// <summary>The outfit of the special offer.</summary>
    public Label TxtSpecial;
    public SceneNode Nobody;

    private int _sortType;

    protected override void Initialize()
    {
        Tabs.OnSwitch(RefreshFromTop);
        TogNot.Change.Add(RefreshFromTop);
        this.Listen(SelfPlayerInfo.Instance.BuyRoleCallback, ScrollTo);
        this.Watch(RefreshSpecial, SkinDataMgr.Instance.skinDataChangeDlg);
        this.Watch(
            RefreshContent, RoleDataMgr.Instance.RoleListChangeDelg, RoleDataMgr.Instance.DataChangeDlg,
            SkinDataMgr.Instance.skinDataChangeDlg, SelfPlayerInfo.Instance.GetAttr(PlayerAttrType.Atma).ValueChangeDelg);
    }

    private void RefreshFromTop()
    {
        Scroll.ScrollToStart();
        RefreshContent();
    }

    // Scrolls to a fighter that was just bought, because it has moved in the list.
    private void ScrollTo(uint role)
    {
        RefreshContent();
        Arrangement.Run(Scroll.SceneNode);
        if (Cards.SceneNode.GetAllBelow<UIHallRoleInfoItem>().FirstOrDefault(card => card.RoleId == role) is { } bought)
            Scroll.CenterOn(bought.SceneNode.LocalPosition.Flat * new Vector2(1, -1));
    }

    private void RefreshContent()
    {
        var roles = RoleDataMgr.Instance.GetAllRoleDatas((Msg.ROLETYPE)Math.Max(0, Tabs.CurIndex), TogNot.Value);
        Cards.Fill(Sort(roles), (UIHallRoleInfoItem card, RoleData role) => card.Init(role));
        Nobody.SetActive(roles.Count == 0);
        TxtSort.Text = Texts.Get($"Role_Sort_{_sortType}");
        TxtCount.Text = Texts.Get("Role_Count", RoleDataMgr.Instance.ValidRoles.Count, Tables.Roles.Datas.Count);
    }

    private void RefreshSpecial()
    {
        var skin = SkinDataMgr.Instance.SpcSkinData;
        TxtSpecial.SceneNode.GetAbove<Button>()!.SceneNode.SetActive(skin != null);
        TxtSpecial.Text = Texts.Get("Spe_Window", skin?.Title ?? "");
    }

    [Control]
    private void OnClickSpecial() => UIHallSpecial.ShowPopup();

    // By default, owned fighters come first. Higher ids are newer.
    private IEnumerable<RoleData> Sort(List<RoleData> roles)
    {
        if (Sortings[_sortType] is { } currency)
        {
            return roles.OrderBy(role => role.GetCurFee(currency, 0) is > 0 and var fee ? fee : uint.MaxValue)
                .ThenByDescending(role => role.IsOwn)
                .ThenByDescending(role => role.ID);
        }

        var free = RoleDataMgr.Instance.LimitTimeRoleList;
        return roles.OrderByDescending(role => role.IsOwn)
            .ThenByDescending(role => role.IsExperiencing)
            .ThenByDescending(role => free.Contains(role.ID))
            .ThenByDescending(role => role.ID);
    }

    [Control]
    private void OnClickSort()
    {
        _sortType = (_sortType + 1) % Sortings.Length;
        RefreshFromTop();
    }
}
