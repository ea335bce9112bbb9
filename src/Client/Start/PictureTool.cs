using Skirmish.Scenes;

namespace Skirmish.Client;

/// <summary>
/// Saves what the game shows, drawn off-screen: <c>--gallery</c> every screen, <c>--shot</c> a scene or a battle.
/// </summary>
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
        Directory.CreateDirectory(folder);
        foreach (var screen in Gallery.Screens.Where(Gallery.Open))
        {
            for (var i = 0; i < frames; i++)
                Frame.Run(FrameTime);
            SavePicture(Path.Combine(folder, screen + ".png"));
        }
    }

    /// <param name="every">Numbered pictures on the way, every so many frames; 0 for none.</param>
    /// <param name="isBattle">Frames count from the battle's first one, and not while it is loaded.</param>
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

    private static void SavePicture(string file) => File.WriteAllBytes(file, Display.Capture()!.ToPng());
}
