namespace Skirmish.Screens;

/// <summary>Portraits and their frames, on any image. Some of them move.</summary>
public static class PortraitExtension
{
    /// <summary>Stands for the frame of a VIP. Each level has its own.</summary>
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
}
