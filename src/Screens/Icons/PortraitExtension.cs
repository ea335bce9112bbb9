namespace Skirmish.Screens;

/// <summary>Portraits and their frames. Both can be animated.</summary>
public static class PortraitExtension
{
    /// <summary>Stands for the frame of the player's VIP level.</summary>
    public const uint VipFrame = 10_000;

    extension(Util)
    {
        public static void SetPortraitContent(Image? image, uint portraitId)
        {
            if (image)
                image.SceneNode.GetOrAdd<UIPortraitCtrl>().Init(portraitId);
        }

        public static void SetPictureFrameContent(Image? image, uint frameId, uint vipLvl)
        {
            if (image)
                image.SceneNode.GetOrAdd<UIPictureFrameCtrl>().Init(frameId == VipFrame ? VipFrame + vipLvl : frameId);
        }
    }

    extension(UIUtil)
    {
        /// <summary>Shows a player's VIP status with the frame of their portrait and the color of their name.</summary>
        public static void RefreshVipInfo(uint vipLvl, bool isMonthCardUser, uint picFrameId, Image? border, Label? name)
        {
            Util.SetPictureFrameContent(border, picFrameId, vipLvl);
            if (!name)
                return;
            name.Color = GlobalConfig.Instance.GetPlayerNameColor(isMonthCardUser);
            SetShadow(name, isMonthCardUser);
        }
    }

    // Labels are reused, so the shadow must be disabled for players without a monthly card.
    private static void SetShadow(Label name, bool active)
    {
        if (!active && !name.SceneNode.Get<Shadow>())
            return;
        var shadow = name.SceneNode.GetOrAdd<Shadow>();
        (shadow.Enabled, shadow.Color, shadow.Offset) = (active, GlobalConfig.Instance.VipOutlineColor, new(0, -0.5f));
    }
}
