namespace Skirmish.Screens;

/// <summary>The side of an object on which its tooltip is shown.</summary>
public enum eTipsPos
{
    /// <summary>The side that is closest to the center of the screen.</summary>
    Auto = -1,
    Above = 0,
    Below = 1,
    Left = 2,
    Right = 3,
}

/// <content>The tooltip for an object. Any input closes it, and is still handled normally.</content>
public sealed partial class UIPopupTips
{
    private static readonly Vector2[] Anchors = [new(0.5f, 1), new(0.5f, 0), new(0, 0.5f), new(1, 0.5f)];

    public SceneNode ObjItem;

    /// <summary>One box for each side, in the order of <see cref="eTipsPos"/>.</summary>
    public SceneNode[] TraItems;
    public Label[] TxtItemTitles;
    public Label[] TxtItemContents;
    public string AudioTips = "AbRes/Audio/UI/ui_open_des";

    // False while the input that opened the box is still held.
    private bool _wasReleased;

    private SceneNode? _explained;

    // True while the input that closed the box is still held.
    private bool IsClosedByInput => !ObjItem.ActiveSelf && !ObjGen.ActiveSelf;

    public static void ShowItem(SceneNode? obj, string title, string content, eTipsPos tp = eTipsPos.Auto) =>
        ShowItem(obj, new ItemTips(title, content), tp);

    /// <summary>Shows the explanation of an award.</summary>
    public static void ShowItem(SceneNode? obj, Msg.Award? awd) => ShowItem(obj, awd == null ? null : AwardTips.Of(awd));

    /// <summary>Closes the tooltip if there is nothing to explain.</summary>
    public static void ShowItem(SceneNode? obj, ItemTips? item, eTipsPos tp = eTipsPos.Auto)
    {
        var isPressedAgain = HasInstance && Instance.IsClosedByInput && Instance._explained == obj;
        if (obj && obj.Rectangle && item is { } tips && !isPressedAgain)
            Instance.InitItem(obj.Rectangle, tips, tp);
        else
            Hide();
    }

    protected override void OnUpdate()
    {
        var isTouched = Keyboard.AnyHeld || Pointers.DownCount > 0;
        if (ObjItem.ActiveSelf && _wasReleased && isTouched)
            ObjItem.SetActive(false);
        else if (IsClosedByInput && !isTouched)
            Close();
        _wasReleased |= !isTouched;
    }

    private void InitItem(Rectangle thing, in ItemTips tips, eTipsPos tp)
    {
        AudioManager.Instance.PlaySound(AudioTips, 1);
        CancelDelays();
        Tween.Kill(CanvasGroup);
        CanvasGroup.Alpha = 1;
        (_explained, _wasReleased) = (thing.SceneNode, false);
        ObjGen.SetActive(false);
        ObjItem.SetActive(true);
        foreach (var item in TraItems)
            item.SetActive(false);

        var side = (int)(tp == eTipsPos.Auto ? ChooseSide(thing) : tp);
        TxtItemTitles[side].Text = tips.Title;
        TxtItemTitles[side].Color = tips.TitleColor;
        UIUtility.SetOutlineColor(TxtItemTitles[side], tips.OutlineColor);
        TxtItemContents[side].Text = tips.Content;
        TraItems[side].Rectangle!.Pivot = Vector2.One - Anchors[side];
        TraItems[side].SetActive(true);
        Arrangement.Run(TraItems[side]);
        TraItems[side].Position = PlaceAt(thing, side);
        TraItems[side].Rectangle!.KeepOnScreen();
    }

    /// <summary>Returns the side of the object that is closest to the center of the screen.</summary>
    private static eTipsPos ChooseSide(Rectangle thing)
    {
        var place = thing.SceneNode.Position;
        var sideways = place.X > 0 ? eTipsPos.Left : place.X < 0 ? eTipsPos.Right : eTipsPos.Auto;
        var upright = place.Y > 0 ? eTipsPos.Below : place.Y < 0 ? eTipsPos.Above : eTipsPos.Auto;
        if (sideways == eTipsPos.Auto)
            return upright == eTipsPos.Auto ? eTipsPos.Above : upright;
        if (upright == eTipsPos.Auto)
            return sideways;
        return PlaceAt(thing, (int)upright).LengthSquared() < PlaceAt(thing, (int)sideways).LengthSquared() ? upright : sideways;
    }

    private static Vector3 PlaceAt(Rectangle thing, int side)
    {
        var scale = thing.SceneNode.LocalScale;
        var way = (Anchors[side] - thing.Pivot) * thing.Size * new Vector2(scale.X, scale.Y);
        var place = thing.SceneNode.Position;
        return new(place.X + way.X, place.Y + way.Y, 0);
    }
}
