/*
 * Finds the hint for a locked portrait or frame by asking one source after another: VIP frame,
 * skin, achievement stage, single achievement, and last the type in the data table. The first
 * match returns, so the order decides which hint wins when several sources know the picture. The
 * result is empty if none has a text.
 */
namespace Skirmish.Client;

/// <summary>Describes where the player can get a portrait or a portrait frame.</summary>
public static class PictureSource
{
    public static string Of(Msg.ITEMTYPE type, uint id)
    {
        var isPortrait = type == Msg.ITEMTYPE.HeadPic;
        // Names the level after the current one: at VIP level 2 the text says 3.
        if (!isPortrait && id == PlayerInfo.VipFrame)
            return Texts.Get("VIP_PicFrame", SelfPlayerInfo.Instance.PlayerInfo.VipLvl + 1);
        if (isPortrait && SkinDataMgr.Instance.GetSkinBaseInfoByHeadId(id) is { } skin)
            return Texts.Get("RIC_Need_Skin", skin.Name);
        if (AchievementMgr.Instance.GetStageDataByPortraitIdOrPicFrameId(type, id) is { } stage)
            return Texts.Get("RIC_Need_AchiStage", stage.NeedStarCnt);
        if (AchievementMgr.Instance.GetAchievementDataByPortraitIdOrPicFrameId(type, id) is { } feat)
            return Texts.Get("RIC_Need_AchiStar", feat.BaseData.Name, feat.StarCnt);
        // A missing table row gives null and, like an unlisted type, ends in the last case.
        return (isPortrait ? Tables.GetPlayerHeadPicData(id)?.Type : Tables.GetPlayerPicFrameData(id)?.Type) switch
        {
            Msg.HEADPICGETTYPE.Shop => Texts.Get("RIC_Need_GoBuy"),
            Msg.HEADPICGETTYPE.BattlestageShop => Texts.Get("BP_Tips_Portrait"),
            Msg.HEADPICGETTYPE.Activity => Texts.Get("RIC_Need_Activity"),
            Msg.HEADPICGETTYPE.BattlestageAwward => InPassport(isPortrait, id),
            _ => AwardTips.Of(new() { Type = type, Para = { (int)id } })?.Content ?? "",
        };
    }

    /// <summary>
    /// Level 0 is tested first, so it gives the season text whatever the flag is; (true, 12) gives
    /// the honour text with 12.
    /// </summary>
    private static string InPassport(bool isPortrait, uint id) => (isPortrait
        ? BattlePassportMgr.Instance.GetDataByPortraitId(id)
        : BattlePassportMgr.Instance.GetDataByPicFrameId(id)) switch
    {
        (_, 0) => Texts.Get("RIC_Need_BPSeason"),
        (true, var level) => Texts.Get("RIC_Need_BPLV_Honour", level),
        (false, var level) => Texts.Get("RIC_Need_BPLV", level),
    };
}
