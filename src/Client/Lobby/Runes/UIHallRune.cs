using System.Collections;

namespace Skirmish.Client;

/// <summary>
/// The screen for charms, with the equipped ones in pockets (slots). A press selects a charm. It is equipped by pressing it again, by
/// dragging it to a pocket, or with the number key of the pocket.
/// </summary>
[ResourceConfig("UI/Hall/UIHallRune")]
public sealed partial class UIHallRune : HallScreen<UIHallRune>, IPage
{
    private const float UnlockInterval = 0.25f;

    public DropDown DDPages;
    public SceneNode BtnAddPage;
    public Label TxtPageName;

    /// <summary>The pockets, by slot number.</summary>
    public UIHallRuneItem[] ObjsUsed;
    public RowList Free;
    public SceneNode NothingFree;
    public SceneNode BtnQuickTranform;

    /// <summary>Shown while the player chooses the charm to replace, because all pockets are full.</summary>
    public SceneNode ObjMask;
    public string AudioRuneEquip = "AbRes/Audio/UI/ui_rune_equip";
    public string AudioRuneUnequip = "AbRes/Audio/UI/ui_rune_unequip";
    public string AudioRuneLock = "AbRes/Audio/UI/ui_box_show";

    private uint _selectRune;
    private bool _bReadyEquip;

    // The number of unlocked pockets that the player has already seen.
    private uint _seenSlotCount;

    /// <summary>The number of the current page.</summary>
    public uint PageNum { get; private set; } = 1;

    private static RuneDataMgr Runes => RuneDataMgr.Instance;

    private RunePage Page => Runes.GetRunePageByNum(PageNum) ?? Runes.RunePages[0];

    /// <summary>Shows a page by its number. The fighter screen passes the page of its fighter.</summary>
    public void Open(object arg)
    {
        if (arg is uint page)
            ShowPage(page);
    }

    public void ShowPage(uint num)
    {
        (PageNum, _bReadyEquip) = (num, false);
        DDPages.Value = Runes.RunePages.ToList().FindIndex(page => page.Num == num);
        RefreshUI();
    }

    protected override void Initialize()
    {
        for (var i = 0; i < ObjsUsed.Length; i++)
        {
            var slot = (uint)i + 1;
            ObjsUsed[i].ClickCallback.Add(_ => OnClickUsed(slot));
            ObjsUsed[i].SceneNode.GetOrAdd<UIRuneItemDrop>().SetPlace(slot, Equip);
        }
        DDPages.Change.Add(index =>
        {
            if (index >= 0 && index < Runes.RunePages.Count && Runes.RunePages[index].Num != PageNum)
                ShowPage(Runes.RunePages[index].Num);
        });
        _seenSlotCount = Runes.PlaceCount;
        this.Watch(ShowNewPockets, Runes.DataChangeDlg);
        this.Watch(RefreshPages, Runes.RunePageChangeDlg);
        this.Watch(ShowNewGifts, Runes.RuneGiveChangeDlg);
        this.Watch(RefreshUI, Runes.DataChangeDlg, SelfPlayerInfo.Instance.GetAttr(PlayerAttrType.Money).ValueChangeDelg);
    }

    protected override void OnUpdate()
    {
        if (!UIPopupManager.IsScreenFree)
            return;
        for (var slot = 1; slot <= ObjsUsed.Length; slot++)
            if (Keyboard.IsPressed(Key.Digit0 + slot) && _selectRune != 0)
                Equip((uint)slot, _selectRune);
    }

    private void RefreshPages()
    {
        DDPages.Clear();
        foreach (var page in Runes.RunePages)
            DDPages.Add(page.Name);
        DDPages.Refresh();
        BtnAddPage.SetActive(Runes.RunePages.Count < Tables.CommonCfgInfo.CrystalPageMaxCount);
        TxtPageName.Text = Page.Name;
    }

    private void RefreshUI()
    {
        var unequipped = Runes.RuneList.Where(rune => Page.GetPlaceByUsedID(rune.ID) == 0).ToList();
        if (Runes.GetRuneDataById(_selectRune) == null)
            _selectRune = unequipped.FirstOrDefault()?.ID ?? Page.UsedDic.Values.FirstOrDefault();

        ShowUnequipped(unequipped);
        ShowPockets();
        ObjMask.SetActive(_bReadyEquip);
        BtnQuickTranform.SetActive(Runes.GetAllMaxRune().Count > 0);
        RefreshRune();
    }

    private void ShowUnequipped(List<RuneData> unequipped)
    {
        Free.Fill(unequipped, (UIHallRuneItem item, RuneData rune) =>
        {
            item.InitData(rune, rune.ID == _selectRune);
            item.ClickCallback.Clear();
            item.ClickCallback.Add(OnClickFree);
        });
        NothingFree.SetActive(unequipped.Count == 0);
    }

    private void ShowPockets()
    {
        TxtPageName.Text = Page.Name;
        for (var i = 0; i < ObjsUsed.Length; i++)
        {
            var rune = Page.GetUsedRuneDataByPlace((uint)i + 1);
            ObjsUsed[i].InitData(rune, rune != null && rune.ID == _selectRune);
            ObjsUsed[i].SetLock((uint)i + 1);
            SlotAnimation.Shake(ObjsUsed[i].SceneNode, _bReadyEquip && rune != null);
        }
    }

    private void ShowNewPockets()
    {
        if (_seenSlotCount < Runes.PlaceCount)
            UIPopupManager.Instance.WaitAllPopupClose(this, OpenPockets());
    }

    private IEnumerator OpenPockets()
    {
        var opened = ObjsUsed.Take((int)Runes.PlaceCount).Skip((int)_seenSlotCount).ToList();
        _seenSlotCount = Runes.PlaceCount;
        foreach (var pocket in opened)
        {
            AudioManager.Instance.PlaySound(AudioRuneLock);
            pocket.ShowUnlock();
            yield return Wait.Seconds(UnlockInterval);
        }
    }

    private void OnClickFree(UIHallRuneItem item)
    {
        if (item.Id == _selectRune)
            OnClickEquip();
        else
            Select(item.Id);
    }

    private void OnClickUsed(uint slot)
    {
        if (Runes.CheckAdvanceUnlock(slot))
            UIPopupRune.ShowOpenSlot(slot);
        else if (Runes.CheckLock(slot))
            UIPopupTips.Show(Texts.Get("Rune_Slot_Open", Runes.CheckUnlockLv(slot)));
        // Without any charm, the press opens the offer for a charm chest.
        else if (_selectRune == 0)
            OnClickOpen();
        else if (Page.GetUsedRuneDataByPlace(slot) is not { } rune || _bReadyEquip)
            Equip(slot, _selectRune);
        else if (rune.ID == _selectRune)
            OnClickEquip();
        else
            Select(rune.ID);
    }

    private void Select(uint runeId)
    {
        (_selectRune, _bReadyEquip) = (runeId, false);
        RefreshUI();
    }

    private void Equip(uint slot, uint runeId)
    {
        _bReadyEquip = false;
        if (runeId == 0 || Runes.CheckLock(slot) || Page.GetPlaceByUsedID(runeId) == slot)
            return;
        _selectRune = runeId;
        Runes.ReqEquipRune(Page.Num, slot, runeId, rsp => ShowResult(rsp, "Rune_Equip_Success", AudioRuneEquip));
    }

    private void ShowResult(Msg.CSRspDressCrystal? rsp, string key, string sound)
    {
        if (rsp == null)
            return;
        AudioManager.Instance.PlaySound(sound);
        UIPopupTips.Show(Texts.Get(key, Runes.GetRuneDataById(_selectRune)?.Name ?? ""));
    }

    /// <summary>Equips or unequips the selected charm.</summary>
    [Control]
    private void OnClickEquip()
    {
        if (Page.GetPlaceByUsedID(_selectRune) is not 0 and var usedSlot)
            Runes.ReqUnequipRune(Page.Num, usedSlot, rsp => ShowResult(rsp, "Rune_Unequip_Success", AudioRuneUnequip));
        else if (Page.GetFreePlace() is not 0 and var slot)
            Equip(slot, _selectRune);
        else
        {
            _bReadyEquip = _selectRune != 0;
            RefreshUI();
        }
    }

    /// <summary>Cancels the replacement.</summary>
    [Control]
    private void OnClickDisequip()
    {
        _bReadyEquip = false;
        RefreshUI();
    }

    [Control]
    private void OnClickOpen() => UIHallShopConfirm.ShowRuneChest();

    [Control]
    private void OnClickAddPage() => UIPopupRune.ShowBuyPage(page =>
    {
        if (this)
            ShowPage(page);
    });

    [Control]
    private void OnClickModifyPageName() => UIPopupRune.ShowMPN(Page);

    [Control]
    private void OnClickQuickTransform() => UIPopupRune.ShowRuneTransform(Runes.GetAllMaxRune());

    [Control]
    private void OnClickSwitchSort()
    {
        Runes.SortType = Runes.SortType == eRuneSortType.SortByLv ? eRuneSortType.SortByQuality : eRuneSortType.SortByLv;
        UIPopupTips.ShowLocalized(Runes.SortType == eRuneSortType.SortByLv ? "Rune_Sort_Level" : "Rune_Sort_Rarity");
        RefreshUI();
    }

    [Control]
    private void OnClickTJ() => UIHallRuneTJ.ShowPopup();

    /// <summary>Shows the fighters that use this page.</summary>
    [Control]
    private void OnClickLook() => UIHallRuneRoleUsed.Show(Page);
}

public sealed class HallRuneState : HallScreenState<HallRuneState, UIHallRune>
{
    public override object? GetReturnArg(object? arg) => UIHallRune.HasInstance ? UIHallRune.Instance.PageNum : arg;
}
