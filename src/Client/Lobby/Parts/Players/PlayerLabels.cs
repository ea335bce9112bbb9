namespace Skirmish.Client;

/// <summary>Fills labels and icons with the data of a player, and colours prices.</summary>
public static class PlayerLabels
{
    extension(UIUtil)
    {
        /// <summary>Parts that are null are skipped.</summary>
        public static void RefreshPlayerBasicInfo(
            PlayerInfo? info, Image? portrait, Image? border, Label? name, Label? lvl, Label? corps)
        {
            if (info == null)
                return;
            Util.SetPortraitContent(portrait, info.PortraitId);
            UIUtil.RefreshVipInfo(info.VipLvl, info.IsMonthCardUser, info.PictureFrameId, border, name);
            UIUtility.SetText(name, info.UserName);
            UIUtility.SetText(lvl, $"{info.Level}");
            UIUtility.SetText(corps, $"<{info.CorpsName}>");
            UIUtility.SetActive(corps, info.CorpsName != "");
        }

        /// <summary>The player's status. For offline players, the time of their last login. Empty until the server has sent it.</summary>
        public static string DescribeStatus(PlayerInfo player) => !player.IsStatusKnown ? ""
            : player.LoginTimeText == player.StatusText ? player.StatusText
            : Texts.Get("PlayerStatus_Since", player.LoginTimeText);

        /// <summary>Colours a price depending on whether the player can pay it.</summary>
        public static void RefreshTokenText(Label? txt, PlayerAttrType type, long value)
        {
            if (!txt)
                return;
            var enough = SelfPlayerInfo.Instance.HasEnoughToken(type, value, showTps: false);
            txt.Color = GlobalConfig.Instance.GetTokenColor(enough);
            UIUtility.SetOutlineColor(txt, GlobalConfig.Instance.GetTokenOutlineColor(enough));
        }
    }
}
