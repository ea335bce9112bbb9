namespace Skirmish.Client;

/// <summary>
/// Offers to use new outfits, pillows and moths (shown in place of defeated fighters), one by one. Stops when the player declines.
/// </summary>
public static class UIShowQuickUse
{
    private static readonly Queue<Item> Offers = new();

    /// <summary>True while a question is open, or its answer is being sent.</summary>
    public static bool IsAsking { get; private set; }

    /// <summary>Adds new items to the queue. All but pillows, moths, and outfits of usable fighters are ignored.</summary>
    public static void Show(params IEnumerable<Msg.Award> awds)
    {
        foreach (var offer in awds.Select(Item.Of).Where(item => item.Count > 0 && NameOf(item) != null))
            Offers.Enqueue(offer);
        if (!IsAsking)
            ShowNext();
    }

    private static void ShowNext()
    {
        IsAsking = Offers.TryDequeue(out var offer);
        if (!IsAsking)
            return;
        var (title, text) = offer.Type switch
        {
            Msg.ITEMTYPE.Skin => ("Skin_D_Title", "Skin_D_Des"),
            Msg.ITEMTYPE.GorlinSkin => ("PT_Use_Title_1", "PT_Use_Des_2"),
            _ => ("PT_Use_Title_1", "PT_Use_Des_1"),
        };
        UIPopupDialog.Open2(
            Texts.Get(title), Texts.Get(text, NameOf(offer)!),
            Texts.Get("Skin_D_Use"), Texts.Get("Skin_D_Close"), answer => Answer(offer, answer));
    }

    private static void Answer(Item offer, UIPopupDialog.ButtonType answer)
    {
        if (answer != UIPopupDialog.ButtonType.Yes)
        {
            Offers.Clear();
            IsAsking = false;
        }
        else if (offer.Type == Msg.ITEMTYPE.Skin)
            SkinDataMgr.Instance.ReqUseSkin((uint)offer.Id, reply =>
            {
                if (reply != null)
                    UIPopupTips.ShowLocalized("Skin_Use_Success");
                ShowNext();
            });
        else
            BagDataMgr.Instance.ReqUseTCE([(uint)offer.Id], offer.Type, reply =>
            {
                Confirm(reply);
                ShowNext();
            });
    }

    /// <summary>Confirms that an item of the bag is in use now. Does nothing if the request failed.</summary>
    internal static void Confirm(Msg.CSRspDressExpression? reply)
    {
        if (reply == null)
            return;
        UIPopupTips.ShowLocalized("PT_Use_Success");
        AudioManager.Instance.PlaySound("AbRes/Audio/UI/ui_use_item");
    }

    private static string? NameOf(Item item) => item.Type switch
    {
        Msg.ITEMTYPE.Skin when RoleDataMgr.Instance.GetRoleDataById(SkinIds.RoleOf((uint)item.Id)) is { CanUse: true } =>
            Tables.Skins.GetData((uint)item.Id)?.Name,
        Msg.ITEMTYPE.GravestoneSkin or Msg.ITEMTYPE.GorlinSkin => Tables.GetExpression(item.Type, (uint)item.Id)?.Name,
        _ => null,
    };
}
