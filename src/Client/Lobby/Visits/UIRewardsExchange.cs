namespace Skirmish.Client;

/// <summary>Redeems codes for awards.</summary>
[ResourceConfig("UI/Hall/Rewards/UIRewardsExchange")]
public sealed class UIRewardsExchange : PrefabInstance<UIRewardsExchange>
{
    public InputField IFCode;

    [Control]
    private void OnClickExchange()
    {
        var code = IFCode.Text.Trim();
        if (code == "")
            UIPopupTips.ShowLocalized("REXC_P_1");
        else if (code == ShareMgr.Instance.InviteCode)
            UIPopupTips.ShowLocalized(TextOf(Msg.RESULT.InviteGetSelf));
        else
            Server.RequestAndWait(new Msg.CSReqGetCodeAward { Code = code }, refused: TextOf);
    }

    private static string TextOf(Msg.RESULT code) => code switch
    {
        Msg.RESULT.InviteAlreadyGet => "REXC_E_Same",
        Msg.RESULT.InviteLvlLimit => "REXC_E_Lv",
        Msg.RESULT.InviteGetSelf => "REXC_E_Self",
        Msg.RESULT.CdkeyNotExist => "REXC_E_CDKEY_NOT_EXIST",
        Msg.RESULT.CdkeyOutOfDate => "REXC_E_CDKEY_OUT_OF_DATE",
        Msg.RESULT.CdkeyIsUsed => "REXC_E_CDKEY_IS_USED",
        Msg.RESULT.CdkeyGiftAlreadyGet => "REXC_E_CDKEY_GIFT_ALREADY_GET",
        Msg.RESULT.CdkeyChannelMismatch => "REXC_E_CDKEY_CHANNEL_MISMATCH",
        _ => "REXC_E_NotExist",
    };
}
