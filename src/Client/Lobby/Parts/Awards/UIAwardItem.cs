namespace Skirmish.Client;

/// <summary>
/// An item that the player gets, has or pays with. A template shows as much of it as it has room for, and a press explains it.
/// </summary>
public class UIAwardItem : PrefabInstance
{
    /// <summary>Large: fighters stand there and move, and a single thing has no number.</summary>
    public bool BigMode;

    // Which names are written: with the first one those of charms and moths, with the other ones those of fighters and outfits too.
    public bool TagShowName;
    public bool ShowLongName;

    public Image Icon;

    /// <summary>Where fighters, pillows and moths stand in the big mode.</summary>
    [Optional] public PreviewSlot? ShowNode;

    /// <summary>Tells how rare it is.</summary>
    [Optional] public Image? Border;
    [Optional] public Label? TxtName;
    [Optional] public Label? CntTxt;

    /// <summary>How much a coupon takes off a price.</summary>
    [Optional] public SceneNode? ObjDis;
    [Optional] public Label? TxtDis;

    /// <summary>The player has it already.</summary>
    [Optional] public SceneNode? ObjGot;

    /// <summary>It is only lent.</summary>
    [Optional] public SceneNode? ImgTag;

    /// <summary>It came with something else.</summary>
    [Optional] public SceneNode? ObjGive;

    private Action<UIAwardItem, Msg.Award>? _clickCallback;

    public Msg.Award? Award { get; private set; }

    public string AwardName => Award == null ? "" : AwardTips.NameOf(Award);

    public int Cnt => Award == null ? 0 : Math.Max(1, Item.Of(Award).Count);

    private bool IsPortrait => Award!.Type is Msg.ITEMTYPE.HeadPic or Msg.ITEMTYPE.HeadPicFrame;

    /// <summary>Kinds of which nobody has two.</summary>
    private bool IsSingle => Award!.Type is Msg.ITEMTYPE.Role or Msg.ITEMTYPE.Skin or Msg.ITEMTYPE.Box or Msg.ITEMTYPE.GravestoneSkin
        or Msg.ITEMTYPE.GorlinSkin or Msg.ITEMTYPE.Expression;

    /// <summary>False for what cannot be shown.</summary>
    /// <param name="clickCallback">Called when it is pressed, instead of the explanation.</param>
    public virtual bool InitAward(Msg.Award awd, Action<UIAwardItem, Msg.Award>? clickCallback = null)
    {
        (Award, _clickCallback) = (awd, clickCallback);
        if (awd.Type is Msg.ITEMTYPE.Null or Msg.ITEMTYPE.Max or Msg.ITEMTYPE.RoleExperience)
            return false;

        ShowPicture(awd);
        UIUtility.SetText(CntTxt, CountText());
        UIUtility.SetText(TxtDis, DiscountText());
        UIUtility.SetActive(ObjDis, awd.Type == Msg.ITEMTYPE.DiscountTicket);
        UIUtility.SetText(TxtName, IsPortrait ? AwardTips.DescribePicture(awd) : HasRoomForName() ? AwardName : "");
        UIUtility.SetActive(ObjGot, IsSingle && Holding.CountOf(Item.Of(awd)) > 0);
        UIUtility.SetActive(ImgTag, awd.Type is Msg.ITEMTYPE.RoleExperienceCard or Msg.ITEMTYPE.SkinExperienceCard);
        UIUtility.SetActive(ObjGive, awd.Type == Msg.ITEMTYPE.LotteryTicket);
        return true;
    }

    [Control]
    private void OnClickAward()
    {
        if (Award == null)
            return;
        if (_clickCallback != null)
            _clickCallback(this, Award);
        else if (Award.Type is Msg.ITEMTYPE.Role or Msg.ITEMTYPE.Skin)
            UIPopupRoleSkin.Show((uint)Item.Of(Award).Id);
        else if (Award.Type == Msg.ITEMTYPE.Box)
            UIPopupChest.Show((uint)Item.Of(Award).Id);
        else
            UIPopupTips.ShowItem(Icon.SceneNode, Award);
        if (Award.Type == Msg.ITEMTYPE.Expression)
            AudioManager.Instance.PlaySound($"AbRes/Audio/Battle/expression_{Award.Para.FirstOrDefault()}");
    }

    private void ShowPicture(Msg.Award awd)
    {
        var inPerson = BigMode && ShowNode && ShowNode.Show(Item.Of(awd));
        if (ShowNode && !inPerson)
            ShowNode.Show(0);
        Icon.SceneNode.SetActive(!inPerson);
        if (Border)
            AwardLook.RarityOf(awd).Frame(Border);

        // The image may have moved until now.
        if (Icon.SceneNode.Get<AnimatedIcon>() is { } moving)
            DestroyNow(moving);
        if (awd.Type == Msg.ITEMTYPE.HeadPic)
            Util.SetPortraitContent(Icon, (uint)awd.Para.FirstOrDefault());
        else if (awd.Type == Msg.ITEMTYPE.HeadPicFrame)
            Util.SetPictureFrameContent(Icon, (uint)awd.Para.FirstOrDefault(), vipLvl: 0);
        else
            Icon.Sprite = AwardLook.IconOf(awd);
    }

    private string CountText() =>
        IsSingle && BigMode ? "" : (TagShowName ? "×" : "") + Util.NumberToString(Cnt);

    private string DiscountText() => Award!.Type == Msg.ITEMTYPE.DiscountTicket && Tables.GetCoupon((uint)Item.Of(Award).Id) is { } coupon
        ? Localization.GetDiscountText((float)coupon.Discount, br: false, 0)
        : "";

    private bool HasRoomForName() => Award!.Type == Msg.ITEMTYPE.ActivityProp || (TagShowName && Award.Type switch
    {
        Msg.ITEMTYPE.Crystal or Msg.ITEMTYPE.GravestoneSkin or Msg.ITEMTYPE.GorlinSkin => true,
        Msg.ITEMTYPE.Role or Msg.ITEMTYPE.Skin or Msg.ITEMTYPE.RoleExperienceCard or Msg.ITEMTYPE.SkinExperienceCard
            or Msg.ITEMTYPE.DiscountTicket => ShowLongName,
        _ => BigMode,
    });
}
