namespace Skirmish.Client;

/// <summary>A fighter as a card.</summary>
public sealed class UIHallRoleInfoItem : Component
{
    public Image Figure;
    public Label TxtName;
    public Label TxtRoleType;

    /// <summary>The level of one's own, the price of others, or why he can be played all the same.</summary>
    public Label TxtState;
    public Image ImgToken;

    /// <summary>He can get better now.</summary>
    public SceneNode ObjUpgrade;
    public SceneNode ObjDis;
    public Label TxtDis;

    private uint _roleId;

    public void Init(RoleData role)
    {
        _roleId = role.ID;
        var isFree = RoleDataMgr.Instance.LimitTimeRoleList.Contains(role.ID);
        var price = role.CanUse || isFree ? null : role.Consumes.FirstOrDefault();
        Figure.Sprite = RoleLook.FigureOf(role.ID);
        Figure.Color = price == null ? Color.White : Theme.Locked;
        TxtName.Text = role.BaseData.Name;
        TxtRoleType.Text = Texts.Get($"RoleType_{(int)role.BaseData.Type}");
        TxtState.Text = role.IsOwn ? Texts.Get("Common_Lv_1", role.Lv)
            : role.IsExperiencing ? Texts.Get("Role_OnTrial")
            : isFree ? Texts.Get("Role_FreeWeek")
            : Util.NumberToString(Util.GetFee(price, out _));
        ImgToken.SceneNode.SetActive(price != null);
        ImgToken.Sprite = price == null ? null : IconSpriteManager.Get(IconSpriteType.Token, (uint)price.Type);
        ObjUpgrade.SetActive(role.CanPayUpgrade);
        ObjDis.SetActive(!role.IsOwn && role.ShowDiscount < 1);
        TxtDis.Text = Localization.GetDiscountText(role.ShowDiscount, br: false, 0);
    }

    [Control]
    private void OnClickRole() => UIHallRoleInfoDetail.ShowRoleSkin(_roleId);
}
