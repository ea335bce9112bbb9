using Skirmish.Scenes;

namespace Skirmish.Client;

/// <summary>Renders off-screen and saves pictures: <c>--gallery</c> of every screen, <c>--shot</c> of a scene or a battle.</summary>
internal static class PictureTool
{
    private const double FrameTime = 1 / 30.0;

    public static void Save(StartOptions options)
    {
        if (options.Gallery != null)
            SaveScreens(options.Gallery, options.Frames);
        else
            SaveShots(options.Shot!, options.Frames, options.Every, isBattle: options.Scene == null);
    }

    private static void SaveScreens(string folder, int frames)
    {
        foreach (var screen in Gallery.Screens.Where(Gallery.Open))
        {
            for (var i = 0; i < frames; i++)
                Frame.Run(FrameTime);
            SavePicture(Path.Combine(folder, screen + ".png"));
        }
    }

    /// <param name="every">Also saves a numbered picture every so many frames. 0 for none.</param>
    /// <param name="isBattle">Counts frames from the start of the battle, without its loading screen.</param>
    private static void SaveShots(string file, int frames, int every, bool isBattle)
    {
        while (isBattle && !BattleRunState.IsInstanceActive)
            Frame.Run(FrameTime);
        for (var i = 1; i <= frames; i++)
        {
            Frame.Run(FrameTime);
            if (every > 0 && i % every == 0)
                SavePicture($"{Path.ChangeExtension(file, null)}-{i:0000}.png");
        }
        SavePicture(file);
    }

    private static void SavePicture(string file)
    {
        Utility.EnsureParentFolder(file);
        File.WriteAllBytes(file, Display.Capture()!.ToPng());
    }
}
