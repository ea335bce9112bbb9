namespace Skirmish.Client;

/// <summary>Changes the player's name, for a price. Only the choice of the initial name is free.</summary>
[ResourceConfig("UI/Popup/UIModifyUserName")]
public sealed class UIModifyUserName : UIMenu<UIModifyUserName>
{
    public NameInput NameInput;

    /// <summary>Shown if the change is free.</summary>
    public SceneNode TipsObj;

    /// <summary>Shows the price.</summary>
    public SceneNode TipsObj2;
    public Image ImgFeeType;
    public Label TxtFeeCount;

    private static SelfPlayerInfo Self => SelfPlayerInfo.Instance;

    private static Msg.Consume? Price => Tables.GetNamePrice(Self.NicknameChangeCount + 1).FirstOrDefault();

    protected override void OnVisable()
    {
        NameInput.Text = Self.UserName;
        TipsObj.SetActive(Price == null);
        TipsObj2.SetActive(Price != null);
        if (Price is not { } price)
            return;
        ImgFeeType.Sprite = IconSpriteManager.Get(IconSpriteType.Token, (uint)price.Type);
        TxtFeeCount.Text = Util.NumberToString(Util.GetFee(price, out _));
    }

    [Control]
    private void OnConfirm()
    {
        if (NameInput.Read() is not { } name)
            return;
        if (name == Self.UserName)
        {
            UIPopupTips.ShowLocalized("CN_NoChange");
            Close();
        }
        else if (Price == null || Payment.IsCovered(Price))
            Self.ModifyUserNameReq(name, OnModifyUserName);
    }

    private void OnModifyUserName(Msg.CSRspUsrNameSet? reply)
    {
        if (reply == null)
            return;
        UIPopupTips.ShowLocalized("CN_Success");
        if (this)
            Close();
    }
}
