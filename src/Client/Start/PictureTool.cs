using Skirmish.Scenes;

namespace Skirmish.Client;

/// <summary>Saves what the game shows, drawn off-screen: <c>--gallery</c> every screen, <c>--shot</c> a scene or a battle.</summary>
internal static class PictureTool
{
    private const double FrameTime = 1 / 30.0;

    public static void SaveScreens(string folder, int frames)
    {
        Directory.CreateDirectory(folder);
        foreach (var screen in Gallery.Screens.Where(Gallery.Open))
        {
            for (var i = 0; i < frames; i++)
                Frame.Run(FrameTime);
            Save(Path.Combine(folder, screen + ".png"));
        }
    }

    /// <param name="battle">Frames count from its first one.</param>
    /// <param name="every">Numbered pictures on the way, every so many frames; 0 for none.</param>
    public static void SaveShots(string file, int frames, int every, LocalBattle? battle)
    {
        while (battle is { Running: false })
            Frame.Run(FrameTime);
        for (var i = 1; i <= frames; i++)
        {
            Frame.Run(FrameTime);
            if (every > 0 && i % every == 0)
                Save($"{Path.ChangeExtension(file, null)}-{i:0000}.png");
        }
        Save(file);
    }

    private static void Save(string file) => File.WriteAllBytes(file, Display.Capture()!.ToPng());
}
