namespace Skirmish.Lobby;

/// <content>Requests of the player: runes, their pages and slots.</content>
public sealed partial class RuneDataMgr
{
    public void ReqOpenRuneChest(Action<Msg.CSRspOpenCrystalBox?>? callback = null) =>
        Server.RequestAndWait(new Msg.CSHead { MsgId = Msg.CSMsgID.ReqOpenCrystalBox }, callback);

    /// <summary>Replaces the rune in this slot.</summary>
    public void ReqEquipRune(uint pageNum, uint slot, uint runeId, Action<Msg.CSRspDressCrystal?>? callback = null) =>
        Server.RequestAndWait(new Msg.CSReqDressCrystal { Page = pageNum, SlotIndex = slot, Id = runeId }, callback);

    public void ReqUnequipRune(uint pageNum, uint slot, Action<Msg.CSRspDressCrystal?>? callback = null) =>
        ReqEquipRune(pageNum, slot, runeId: 0, callback);

    public void ReqUpgradeRune(uint runeId, Action<Msg.CSRspUpgradeCrystal?>? callback = null) =>
        Server.RequestAndWait(new Msg.CSReqUpgradeCrystal { Id = runeId }, callback);

    /// <summary>Renames a page.</summary>
    public void ReqMPN(uint pageNum, string name) =>
        Server.RequestAndWait<Msg.CSRspModifyCrystalPageName>(
            new Msg.CSReqModifyCrystalPageName { Page = pageNum, Name = name }, rsp => TipOnSuccess(rsp != null, "Rune_MPN_Success"));

    /// <param name="feeType">The currency to pay with.</param>
    /// <param name="callback">Called with the number of the new page.</param>
    public void ReqBuyPage(Msg.ITEMTYPE feeType, Action<uint>? callback = null) =>
        Server.RequestAndWait<Msg.CSRspBuyCrystalPage>(new Msg.CSReqBuyCrystalPage { Type = feeType }, rsp =>
        {
            TipOnSuccess(rsp != null, "Rune_BP_Success");
            if (rsp != null)
                callback?.Invoke(rsp.Page);
        });

    /// <summary>Unlocks the next slot early.</summary>
    public void ReqOpenSlot(Msg.ITEMTYPE feeType) => Server.RequestAndWait<Msg.CSRspBuyCrystalSlot>(
        new Msg.CSReqBuyCrystalSlot { Type = feeType }, rsp => TipOnSuccess(rsp != null, "Rune_OS_Success"));

    public void ReqRoleSwitchRunePage(uint roleId, uint pageNum) =>
        Server.RequestAndWait<Msg.CSRspDressCrystalPage>(new Msg.CSReqDressCrystalPage { RoleId = roleId, Page = pageNum }, rsp =>
        {
            TipOnSuccess(rsp != null, "Rune_RS_Success", Tables.GetRoleInfo(roleId)?.Name ?? "", GetRunePageByNum(pageNum)?.Name ?? "");

            // Views may already show the new page, and must return to the old one.
            if (rsp == null)
                RoleRunePageChangeDlg.Raise(roleId);
        });

    /// <summary>Sells the pieces of runes at the highest level.</summary>
    public void ReqRuneTransform() => Server.RequestAndWait(new Msg.CSReqConvertCrystal());

    private static void TipOnSuccess(bool success, string key, params object[] values)
    {
        if (success)
            LobbyHost.Ui.Tip(Texts.Get(key, values));
    }

    [OnMessage]
    private void RspEquipRune(Msg.CSRspDressCrystal rsp)
    {
        GetRunePageByNum(rsp.Page)?.UpdateUsedRune(rsp.SlotIndex, rsp.Id);
        DataChangeDlg.Raise();
    }

    [OnMessage]
    private void RspUpgradeRune(Msg.CSRspUpgradeCrystal rsp)
    {
        if (GetRuneDataById(rsp.Id) is { } rune)
            (rune.Lv, rune.ChipCount) = (rune.Lv + 1, rune.ChipCount - Math.Min(rune.ChipCount, rsp.PieceCount));
        SetLevel(rsp.Lvl, rsp.Exp, rsp.CrystalSlotsCount);
    }

    // Upgrading a role also gives experience to the player.
    [OnMessage]
    private void RspUpgradeRole(Msg.CSRspUpgradeRole rsp)
    {
        NeedShowLevelUp |= GenLv < rsp.CrystalWholeLvl;
        SetLevel(rsp.CrystalWholeLvl, rsp.CrystalWholeExp, rsp.CrystalSlotsCount);
    }

    [OnMessage]
    private void RspMPN(Msg.CSRspModifyCrystalPageName rsp)
    {
        GetRunePageByNum(rsp.Page)?.Name = rsp.Name;
        RunePageChangeDlg.Raise();
    }

    [OnMessage]
    private void RspBuyPage(Msg.CSRspBuyCrystalPage rsp)
    {
        if (GetRunePageByNum(rsp.Page) == null)
            _pages.Add(new(rsp.Page, rsp.Name));
        RunePageChangeDlg.Raise();
    }

    [OnMessage]
    private void RspRoleSwitchRunePage(Msg.CSRspDressCrystalPage rsp)
    {
        RoleDataMgr.Instance.GetRoleDataById(rsp.RoleId)?.RunePageNum = rsp.Page;
        RoleRunePageChangeDlg.Raise(rsp.RoleId);
    }

    [OnMessage]
    private void RspOpenSlot(Msg.CSRspBuyCrystalSlot rsp)
    {
        PlaceCount++;
        DataChangeDlg.Raise();
    }

    [OnMessage]
    private void RspRuneTransform(Msg.CSRspConvertCrystal rsp)
    {
        foreach (var rune in GetAllMaxRune())
            rune.ChipCount = 0;
        DataChangeDlg.Raise();
    }
}
