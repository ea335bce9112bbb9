namespace Skirmish.Screens;

/// <summary>On which side of a thing its explanation stands.</summary>
public enum eTipsPos
{
    /// <summary>Toward the middle of the screen.</summary>
    Auto = -1,
    Above = 0,
    Below = 1,
    Left = 2,
    Right = 3,
}

/// <content>The box that explains something. Any input closes it, and does what else it would have done.</content>
public sealed partial class UIPopupTips
{
    private static readonly Vector2[] Anchors = [new(0.5f, 1), new(0.5f, 0), new(0, 0.5f), new(1, 0.5f)];

    public SceneNode ObjItem;

    /// <summary>A box for each side, in the order of <see cref="eTipsPos"/>.</summary>
    public SceneNode[] TraItems;
    public Label[] TxtItemTitles;
    public Label[] TxtItemContents;
    public string AudioTips = "AbRes/Audio/UI/ui_open_des";

    // The key that opened the box may still be held.
    private bool _isAtRest;

    private SceneNode? _explained;

    // The press that closed the box is not over yet.
    private bool IsDismissed => !ObjItem.ActiveSelf && !ObjGen.ActiveSelf;

    public static void ShowItem(SceneNode? obj, string title, string content, eTipsPos tp = eTipsPos.Auto) =>
        ShowItem(obj, new ItemTips(title, content), tp);

    /// <summary>Explains what a player gets.</summary>
    public static void ShowItem(SceneNode? obj, Msg.Award? awd) => ShowItem(obj, awd == null ? null : AwardTips.Of(awd));

    /// <summary>Closes the tips where there is nothing to explain.</summary>
    public static void ShowItem(SceneNode? obj, ItemTips? item, eTipsPos tp = eTipsPos.Auto)
    {
        var isPressedAgain = HasInstance && Instance.IsDismissed && Instance._explained == obj;
        if (obj && obj.Rectangle && item is { } tips && !isPressedAgain)
            Instance.InitItem(obj.Rectangle, tips, tp);
        else
            Hide();
    }

    protected override void OnUpdate()
    {
        var isTouched = Keyboard.AnyHeld || Pointers.DownCount > 0;
        if (ObjItem.ActiveSelf && _isAtRest && isTouched)
            ObjItem.SetActive(false);
        else if (IsDismissed && !isTouched)
            Close();
        _isAtRest |= !isTouched;
    }

    private void InitItem(Rectangle thing, in ItemTips tips, eTipsPos tp)
    {
        AudioManager.Instance.PlaySound(AudioTips, 1);
        CancelDelays();
        Tween.Kill(CanvasGroup);
        CanvasGroup.Alpha = 1;
        (_explained, _isAtRest) = (thing.SceneNode, false);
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

    /// <summary>The side whose middle lies nearest to that of the screen.</summary>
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
