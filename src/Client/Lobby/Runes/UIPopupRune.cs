namespace Skirmish.Client;

/// <summary>Dialogs for charms: rename a page, buy a page, unlock a pocket (slot), and sell leftover pieces.</summary>
[ResourceConfig("UI/Popup/UIPopupRune")]
public sealed class UIPopupRune : UIMenu<UIPopupRune>
{
    public Label Title;
    public Label Des;
    public InputField IFMPN;

    /// <summary>One button per currency.</summary>
    public RowList Prices;

    /// <summary>The leftover pieces to sell.</summary>
    public RowList Pieces;

    /// <summary>Shown instead of the prices for free actions.</summary>
    public SceneNode BtnConfirm;

    private Action? _confirm;

    /// <summary>Renames a page.</summary>
    public static void ShowMPN(RunePage rp)
    {
        var popup = ShowPopup();
        popup.Fill("Rune_MPN_Title", Texts.Get("Rune_MPN_Old_Name", Markup.Literal(rp.Name)), confirm: () => popup.Rename(rp));
        popup.IFMPN.SceneNode.SetActive(true);
        popup.IFMPN.Text = rp.Name;
    }

    /// <param name="bought">Called with the number of the new page.</param>
    public static void ShowBuyPage(Action<uint>? bought = null)
    {
        var count = (uint)RuneDataMgr.Instance.RunePages.Count;
        ShowPopup().Fill(
            "Rune_BP_Title", $"{Texts.Get("Rune_BP_Des")}\n{Texts.Get("Rune_BP_Has", count)}",
            Tables.GetRunePagePrice(count + 1).Where(price => Util.GetFee(price, out _) > 0),
            currency => RuneDataMgr.Instance.ReqBuyPage(currency, bought));
    }

    /// <summary>Unlocks a pocket early.</summary>
    public static void ShowOpenSlot(uint slot)
    {
        if (Tables.GetRuneSlot(slot) is { } row)
            ShowPopup().Fill("Rune_OS_Title", Texts.Get("Rune_OS_Lv", row.Level), row.Consumes, RuneDataMgr.Instance.ReqOpenSlot);
    }

    public static void ShowRuneTransform(List<RuneData> rds)
    {
        if (rds.Count == 0)
            return;
        var popup = ShowPopup();
        popup.Fill("Rune_RT_Title", DescribePrices(rds), confirm: () =>
        {
            popup.Close();
            RuneDataMgr.Instance.ReqRuneTransform();
        });
        popup.Pieces.Fill(rds, (UIAwardItem item, RuneData rune) =>
            item.InitAward(new() { Type = Msg.ITEMTYPE.Crystal, Para = { (int)rune.ID, (int)rune.ChipCount } }));
    }

    private static string DescribePrices(List<RuneData> rds) => Texts.Get(
        "Rune_RT_Des", rds.Sum(rune => rune.AllTransformPrices), Tables.GetRunePiecePrice(Msg.CRYSTALQUALITY.Common),
        Tables.GetRunePiecePrice(Msg.CRYSTALQUALITY.Rare), Tables.GetRunePiecePrice(Msg.CRYSTALQUALITY.Epic));

    private void Fill(
        string title, string text, IEnumerable<Msg.Consume>? prices = null, Action<Msg.ITEMTYPE>? buy = null, Action? confirm = null)
    {
        Title.Text = Texts.Get(title);
        Des.Text = text;
        _confirm = confirm;
        IFMPN.SceneNode.SetActive(false);
        BtnConfirm.SetActive(confirm != null);
        Pieces.Fill([], (UIAwardItem _, object _) => { });
        Prices.Fill(prices ?? [], (UIBuyButton button, Msg.Consume price) => button.Show(price, currency =>
        {
            Close();
            buy?.Invoke(currency);
        }));
    }

    private void Rename(RunePage page)
    {
        var name = Util.RemoveEmoji(IFMPN.Text).Trim();
        if (Util.IsExistBadWords(name))
        {
            IFMPN.Text = Util.RemoveBadWord(name);
            UIPopupTips.ShowLocalized("ErrorCode_19");
        }
        else if (name == "")
            UIPopupTips.ShowLocalized("Rune_MPN_Empty");
        else
        {
            Close();
            if (name != page.Name)
                RuneDataMgr.Instance.ReqMPN(page.Num, name);
        }
    }

    [Control]
    private void OnConfirm() => _confirm?.Invoke();
}
