namespace Skirmish.Client;

/// <summary>A fighter as a card: his own ones learn there, others can be bought.</summary>
public sealed class UIHallRoleInfoItem : Component
{
    public Image Figure;
    public Label TxtName;
    public Label TxtRoleType;

    /// <summary>His level, or why he can be played although he is not the player's.</summary>
    public Label TxtState;

    // For one's own.
    public SceneNode ObjOwn;
    public Slider SldExp;
    public Button BtnUpgrade;
    public Label TxtFee;

    // For others.
    public Button BtnBuy;
    public RowList Prices;
    public Label TxtWay;

    public SceneNode ObjDis;
    public Label TxtDis;

    private RoleData _role;

    public uint RoleId => _role.ID;

    public void Init(RoleData role)
    {
        _role = role;
        var isFree = RoleDataMgr.Instance.LimitTimeRoleList.Contains(role.ID);
        Figure.Sprite = RoleLook.FigureOf(role.ID);
        Figure.Color = role.CanUse || isFree ? Color.White : Theme.Locked;
        TxtName.Text = role.BaseData.Name;
        TxtRoleType.Text = Texts.Get($"RoleType_{(int)role.BaseData.Type}");
        TxtState.Text = role.IsOwn ? Texts.Get("Common_Lv_1", role.Lv)
            : role.IsExperiencing ? Texts.Get("Role_OnTrial")
            : isFree ? Texts.Get("Role_FreeWeek")
            : "";
        ObjOwn.SetActive(role.IsOwn);
        SldExp.Value = role.LvShare;
        BtnUpgrade.SceneNode.SetActive(role.CanPayUpgrade);
        TxtFee.Text = Util.NumberToString(Util.GetFee(role.LvUpConsume.FirstOrDefault(), out _));
        ShowPrices();
        ObjDis.SetActive(!role.IsOwn && role.ShowDiscount < 1);
        TxtDis.Text = Localization.GetDiscountText(role.ShowDiscount, br: false, 0);
    }

    private void ShowPrices()
    {
        var way = RoleWay.Of(_role);
        BtnBuy.SceneNode.SetActive(!_role.IsOwn);
        TxtWay.Text = way?.Name ?? "";
        Prices.Fill(way == null ? _role.Consumes : [], (PriceLabel label, Msg.Consume price) => label.Show(price));
    }

    [Control]
    private void OnClickRole() => UIHallRoleInfoDetail.ShowRoleSkin(_role.ID);

    [Control]
    private void OnClickBuy()
    {
        if (RoleWay.Of(_role) is { } way)
            way.Go();
        else
            UIHallShopConfirm.ShowBuyRoleSkin(_role.ID);
    }

    [Control]
    private void OnClickUpgrade() => RoleUpgrade.Ask(_role);
}
