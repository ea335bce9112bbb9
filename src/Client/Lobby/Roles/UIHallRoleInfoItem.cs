namespace Skirmish.Client;

/// <summary>A fighter in the list. Owned fighters can be upgraded, others bought.</summary>
public sealed class UIHallRoleInfoItem : Component
{
    public Image Figure;
    public Label TxtName;
    public Label TxtRoleType;

    /// <summary>The fighter's level, or why it can be used without being owned.</summary>
    public Label TxtState;

    // Shown for owned fighters.
    public SceneNode ObjOwn;
    public Slider SldExp;
    public Label TxtExp;
    public Button BtnUpgrade;
    public Label TxtFee;

    // Shown for fighters that are not owned.
    public Button BtnBuy;
    public RowList Prices;
    public Label TxtSource;

    public SceneNode ObjDis;
    public Label TxtDis;

    private RoleData _role;

    public uint RoleId => _role.ID;

    public void Init(RoleData role)
    {
        _role = role;
        var isFree = RoleDataMgr.Instance.LimitTimeRoleList.Contains(role.ID);
        Figure.Sprite = RolePictures.FigureOf(role.ID);
        Figure.Color = role.CanUse || isFree ? Color.White : Theme.Locked;
        TxtName.Text = role.BaseData.Name;
        TxtRoleType.Text = Texts.Get($"RoleType_{(int)role.BaseData.Type}");
        TxtState.Text = role.IsOwn ? Texts.Get("Common_Lv_1", role.Lv)
            : role.IsExperiencing ? Texts.Get("Role_OnTrial")
            : isFree ? Texts.Get("Role_FreeWeek")
            : "";
        ObjOwn.SetActive(role.IsOwn);
        SldExp.Value = role.LvProgress;
        TxtExp.Text = role.ExpText;
        BtnUpgrade.SceneNode.SetActive(role.CanPayUpgrade);
        TxtFee.Text = Util.NumberToString(Util.GetFee(role.LvUpConsume.FirstOrDefault(), out _));
        ShowPrices();
        ObjDis.SetActive(!role.IsOwn && role.ShowDiscount < 1);
        TxtDis.Text = Localization.GetDiscountText(role.ShowDiscount, br: false, 0);
    }

    private void ShowPrices()
    {
        var source = RoleSource.Of(_role);
        BtnBuy.SceneNode.SetActive(!_role.IsOwn);
        TxtSource.Text = source?.Name ?? "";
        Prices.Fill(source == null ? _role.Consumes : [], (PriceLabel label, Msg.Consume price) => label.Show(price));
    }

    [Control]
    private void OnClickRole() => UIHallRoleInfoDetail.ShowRoleSkin(_role.ID);

    [Control]
    private void OnClickBuy()
    {
        if (RoleSource.Of(_role) is { } source)
            source.Go();
        else
            UIHallShopConfirm.ShowBuyRoleSkin(_role.ID);
    }

    [Control]
    private void OnClickUpgrade() => RoleUpgrade.Request(_role);
}
