namespace Skirmish.Screens;

/// <summary>A character who speaks, at an edge of the screen or beside an object.</summary>
[ResourceConfig("UI/Popup/UIPortraitDialog")]
public sealed class UIPortraitDialog : UIMenu<UIPortraitDialog>
{
    /// <summary>Covers the whole screen.</summary>
    public Image BgMask;

    // Distances to the edges of the screen.
    public float PaddingX = 200;
    public float PaddingY = 100;

    public Rectangle Root;
    public Label ContinueTxt;
    public ClipPlayer Anim;
    public Label Msg;

    /// <param name="clickClose">If true, a click anywhere closes it, and the screen behind it receives no input.</param>
    /// <param name="pivot">Position as a number from 0 (lower left) to 8 (upper right). 4 is the center.</param>
    public static void Show(string content, bool clickClose, bool showContinue, int pivot, float offsetX = 0, float offsetY = 0)
    {
        var dialog = ShowPopup();
        var anchor = new Vector2(pivot % 3, pivot / 3) / 2;
        var inward = new Vector2(dialog.PaddingX, dialog.PaddingY) * (new Vector2(1) - 2 * anchor);
        dialog.Root.AnchorMin = dialog.Root.AnchorMax = dialog.Root.Pivot = anchor;
        dialog.Root.AnchoredPosition = inward + new Vector2(offsetX, offsetY);
        dialog.Init(content, clickClose, showContinue);
    }

    public static void Show(
        string content, bool clickClose, bool showContinue, SceneNode baseNode, float offsetX = 0, float offsetY = 0)
    {
        var dialog = ShowPopup();
        dialog.Root.AnchorMin = dialog.Root.AnchorMax = dialog.Root.Pivot = new(0.5f);
        dialog.Root.SceneNode.Position = baseNode.Position;
        dialog.Root.SceneNode.LocalPosition += new Vector3(offsetX, offsetY, 0);
        dialog.Init(content, clickClose, showContinue);
    }

    protected override void OnVisable() => Anim.Replay();

    [Control]
    private void OnClickContinue() => Close();

    private void Init(string content, bool clickClose, bool showContinue)
    {
        BgMask.Touch = clickClose;
        BgMask.Color = Color.Black with { a = clickClose ? 0.3f : 0 };
        ContinueTxt.SceneNode.SetActive(showContinue);
        if (Msg.Text == content)
            return;
        Msg.Text = content;
        Anim.Replay();
    }
}
