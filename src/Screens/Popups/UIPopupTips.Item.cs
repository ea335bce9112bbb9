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

    private SceneNode? _target;

    // True while the input that closed the box is still held.
    private bool IsClosedByInput => !ObjItem.ActiveSelf && !ObjGen.ActiveSelf;

    public static void ShowItem(SceneNode? obj, string title, string content, eTipsPos tp = eTipsPos.Auto) =>
        ShowItem(obj, new ItemTips(title, content), tp);

    /// <summary>Shows the explanation of an award.</summary>
    public static void ShowItem(SceneNode? obj, Msg.Award? awd) => ShowItem(obj, awd == null ? null : AwardTips.Of(awd));

    /// <summary>Closes the tooltip if there is nothing to explain.</summary>
    public static void ShowItem(SceneNode? obj, ItemTips? item, eTipsPos tp = eTipsPos.Auto)
    {
        var isPressedAgain = HasInstance && Instance.IsClosedByInput && Instance._target == obj;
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

    private void InitItem(Rectangle target, in ItemTips tips, eTipsPos tp)
    {
        AudioManager.Instance.PlaySound(AudioTips, 1);
        CancelDelays();
        Tween.Kill(CanvasGroup);
        CanvasGroup.Alpha = 1;
        (_target, _wasReleased) = (target.SceneNode, false);
        ObjGen.SetActive(false);
        ObjItem.SetActive(true);
        foreach (var item in TraItems)
            item.SetActive(false);

        var side = (int)(tp == eTipsPos.Auto ? ChooseSide(target) : tp);
        TxtItemTitles[side].Text = tips.Title;
        TxtItemTitles[side].Color = tips.TitleColor;
        UIUtility.SetOutlineColor(TxtItemTitles[side], tips.OutlineColor);
        TxtItemContents[side].Text = tips.Content;
        TraItems[side].Rectangle!.Pivot = Vector2.One - Anchors[side];
        TraItems[side].SetActive(true);
        Arrangement.Run(TraItems[side]);
        TraItems[side].Position = PositionBeside(target, side);
        TraItems[side].Rectangle!.KeepOnScreen();
    }

    /// <summary>Returns the side of the object that is closest to the center of the screen.</summary>
    private static eTipsPos ChooseSide(Rectangle target)
    {
        var position = target.SceneNode.Position;
        var horizontal = position.X > 0 ? eTipsPos.Left : position.X < 0 ? eTipsPos.Right : eTipsPos.Auto;
        var vertical = position.Y > 0 ? eTipsPos.Below : position.Y < 0 ? eTipsPos.Above : eTipsPos.Auto;
        if (horizontal == eTipsPos.Auto)
            return vertical == eTipsPos.Auto ? eTipsPos.Above : vertical;
        if (vertical == eTipsPos.Auto)
            return horizontal;
        return PositionBeside(target, (int)vertical).LengthSquared() < PositionBeside(target, (int)horizontal).LengthSquared()
            ? vertical
            : horizontal;
    }

    private static Vector3 PositionBeside(Rectangle target, int side)
    {
        var scale = target.SceneNode.LocalScale;
        var offset = (Anchors[side] - target.Pivot) * target.Size * new Vector2(scale.X, scale.Y);
        var position = target.SceneNode.Position;
        return new(position.X + offset.X, position.Y + offset.Y, 0);
    }
}
