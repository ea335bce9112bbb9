namespace Skirmish.Client;

/// <summary>
/// Shows an item that the player gets, has or pays with. Templates may omit most of its parts. Pressing it shows a description.
/// </summary>
public class UIAwardItem : PrefabInstance
{
    /// <summary>
    /// Shows animated previews instead of icons where possible, and hides the count of items that are never given more than once.
    /// </summary>
    public bool BigMode;

    // TagShowName shows the names of charms, pillows and moths, and in BigMode those of most other items. If ShowLongName is set too, the
    // names of fighters, outfits, trial cards and coupons are also shown.
    public bool TagShowName;
    public bool ShowLongName;

    public Image Icon;

    /// <summary>
    /// The preview in <see cref="BigMode"/>: of fighters, outfits, and pillows and moths (shown in place of defeated fighters).
    /// </summary>
    [Optional] public PreviewSlot? ShowNode;

    /// <summary>A frame in the colour of the rarity.</summary>
    [Optional] public Image? Border;
    [Optional] public Label? TxtName;
    [Optional] public Label? CntTxt;

    /// <summary>The discount of a coupon.</summary>
    [Optional] public SceneNode? ObjDis;
    [Optional] public Label? TxtDis;

    /// <summary>Shown if the player already owns the item.</summary>
    [Optional] public SceneNode? ObjGot;

    /// <summary>Shown on trial cards for fighters and outfits.</summary>
    [Optional] public SceneNode? ImgTag;

    /// <summary>Shown on lottery tickets, which are a bonus.</summary>
    [Optional] public SceneNode? ObjGive;

    private Action<UIAwardItem, Msg.Award>? _clickCallback;

    public Msg.Award? Award { get; private set; }

    public string AwardName => Award == null ? "" : AwardTips.NameOf(Award);

    public int Cnt => Award == null ? 0 : Math.Max(1, Item.Of(Award).Count);

    private bool IsPortrait => Award!.Type is Msg.ITEMTYPE.HeadPic or Msg.ITEMTYPE.HeadPicFrame;

    /// <summary>True for chests, and for items that a player can own only once.</summary>
    private bool IsSingle => Award!.Type is Msg.ITEMTYPE.Role or Msg.ITEMTYPE.Skin or Msg.ITEMTYPE.Box or Msg.ITEMTYPE.GravestoneSkin
        or Msg.ITEMTYPE.GorlinSkin or Msg.ITEMTYPE.Expression;

    /// <summary>Returns false if the kind of award cannot be shown.</summary>
    /// <param name="clickCallback">Called when the item is pressed, instead of showing its description.</param>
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
        UIUtility.SetActive(ObjGot, IsSingle && ItemStorage.CountOf(Item.Of(awd)) > 0);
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
        else
            Explain();
    }

    /// <summary>Shows the description of the item, or a preview if it is a fighter, an outfit or a chest.</summary>
    public void Explain()
    {
        if (Award!.Type is Msg.ITEMTYPE.Role or Msg.ITEMTYPE.Skin)
            UIPopupRoleSkin.Show((uint)Item.Of(Award).Id);
        else if (Award.Type == Msg.ITEMTYPE.Box)
            UIPopupChest.Show((uint)Item.Of(Award).Id, Tables.GetBoxLevel(Award.Para, ownLevel: 0));
        else
            UIPopupTips.ShowItem(Icon.SceneNode, Award);
        if (Award.Type == Msg.ITEMTYPE.Expression)
            AudioManager.Instance.PlaySound($"AbRes/Audio/Battle/expression_{Award.Para.FirstOrDefault()}");
    }

    private void ShowPicture(Msg.Award awd)
    {
        var hasPreview = BigMode && ShowNode && ShowNode.Show(Item.Of(awd));
        if (ShowNode && !hasPreview)
            ShowNode.Show(0);
        Icon.SceneNode.SetActive(!hasPreview);
        if (Border)
            AwardIcons.RarityOf(awd).Frame(Border);
        AwardIcons.Show(Icon, awd);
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
