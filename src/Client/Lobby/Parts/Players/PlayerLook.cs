namespace Skirmish.Client;

/// <summary>Fills the labels and icons that show a player, or a price for him.</summary>
public static class PlayerLook
{
    extension(UIUtil)
    {
        /// <summary>What a screen has no room for is left out.</summary>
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

        /// <summary>Where he is now, or since when he is away. Nothing before the server has told.</summary>
        public static string TellWhere(PlayerInfo player) => !player.IsStatusKnown ? ""
            : player.LoginTimeText == player.StatusText ? player.StatusText
            : Texts.Get("PlayerStatus_Since", player.LoginTimeText);

        /// <summary>A price looks different to somebody who has less.</summary>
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
