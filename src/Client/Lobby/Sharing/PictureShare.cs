using System.Collections;
using System.Globalization;

namespace Skirmish.Client;

/// <summary>
/// Captures a part of the screen as a picture, and saves it in the player's pictures folder. The platform shares it; if it does not do that,
/// the picture is copied to the clipboard.
/// </summary>
public static class PictureShare
{
    /// <summary>A routine that captures and saves the picture.</summary>
    /// <param name="card">The area to capture.</param>
    /// <param name="tools">Nodes to hide in the picture, such as buttons.</param>
    public static IEnumerator Share(SceneNode card, Msg.SHAREDETAILTYPE detailType, params SceneNode[] tools)
    {
        UIPopupTips.Hide();
        var hidden = tools.Where(tool => tool.ActiveSelf).ToList();
        hidden.ForEach(tool => tool.SetActive(false));
        yield return null;
        yield return Wait.EndOfFrame;
        var screen = Display.Capture();
        hidden.ForEach(tool => tool.SetActive(true));
        if (!screen)
            yield break;

        var picture = screen.Cut(AreaOf(card)).ToPng();
        var file = Save(picture);
        var text = ShareMgr.ShareUrl == "" ? "" : Texts.Get("ShareContent", ShareMgr.ShareUrl);
        if (file != null && ShareMgr.Instance.TryShare(detailType, text, file))
            yield break;
        var (isSaved, isCopied) = (file != null, Clipboard.SetPicture(picture));
        var outcome = Texts.Get(isSaved ? isCopied ? "Share_Done" : "Share_Kept" : isCopied ? "Share_Copied" : "Share_Failed");
        if (isSaved || isCopied)
            ShareMgr.Instance.ReqShareSuccess(detailType, () => LobbyHost.Ui.Tip(outcome));
        else
            LobbyHost.Ui.Tip(outcome);
    }

    private static Rect AreaOf(SceneNode card)
    {
        var (area, camera) = (card.Rectangle!.Rect, Canvas.ScreenCamera);
        var from = camera.WorldToScreen(card.Point(new(area.Min, 0)));
        var to = camera.WorldToScreen(card.Point(new(area.Max, 0)));
        return new(from.X, from.Y, to.X - from.X, to.Y - from.Y);
    }

    /// <summary>Returns the path of the file, or null if it cannot be saved.</summary>
    private static string? Save(byte[] picture)
    {
        var folder = Environment.GetFolderPath(Environment.SpecialFolder.MyPictures, Environment.SpecialFolderOption.Create);
        folder = folder == "" ? Path.Combine(Device.DataFolder, "Pictures") : Path.Combine(folder, "Skirmish");
        try
        {
            Directory.CreateDirectory(folder);
            var name = DateTime.Now.ToString("yyyy-MM-dd HH.mm.ss", CultureInfo.InvariantCulture);
            var file = Path.Combine(folder, $"{name}.png");
            File.WriteAllBytes(file, picture);
            return file;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"A shared picture could not be saved: {e.Message}");
            return null;
        }
    }
}
