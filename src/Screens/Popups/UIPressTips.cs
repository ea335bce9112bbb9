namespace Skirmish.Screens;

/// <summary>
/// A tooltip that is shown while an object is pressed. It is on the side that is closest to the center of the screen.
/// </summary>
[AutoCreateSingleton]
[ResourceConfig("UI/Common/UIPressTips")]
public sealed class UIPressTips : UIMenu<UIPressTips>
{
    public SceneNode PosNode;

    /// <summary>The box. One of its edges is aligned with <see cref="PosNode"/>.</summary>
    public Rectangle AnchorNode;

    /// <summary>Points down by default.</summary>
    public SceneNode Arrow;

    /// <summary>Distance between the object and the box.</summary>
    public float Offset = 20;
    public Label TxtName;
    public Label TxtDesc;

    public static void Show(Rectangle rc, string name, string desc) => ShowPopup().ShowImpl(rc, name, desc);

    protected override void OnLateUpdate()
    {
        if (!Keyboard.AnyHeld && Pointers.DownCount == 0)
            Close();
    }

    private void ShowImpl(Rectangle node, string name, string desc)
    {
        (TxtName.Text, TxtDesc.Text) = (name, desc);
        var corners = new Vector3[4];
        node.GetWorldCorners(corners);
        var min = corners.Aggregate(Vector3.Min).AsVector2();
        var max = corners.Aggregate(Vector3.Max).AsVector2();

        // The edge of the object that is closest to the center of the screen.
        float[] distances = [-min.X, max.X, -min.Y, max.Y];
        var (edge, toBox, angle) = Array.IndexOf(distances, distances.Min()) switch
        {
            0 => (min.X, -Vector2.UnitX, 90),
            1 => (max.X, Vector2.UnitX, -90),
            2 => (min.Y, -Vector2.UnitY, 180),
            _ => (max.Y, Vector2.UnitY, 0),
        };
        var position = Vector2.Abs(toBox) * edge + (Vector2.One - Vector2.Abs(toBox)) * (min + max) / 2;
        PosNode.Position = new(position + toBox * Offset, 0);
        Arrow.LocalAngle = angle;
        AnchorNode.Pivot = (Vector2.One - toBox) / 2;
        AnchorNode.SceneNode.LocalPosition = Vector3.Zero;
        Arrangement.Run(SceneNode);
        AnchorNode.KeepOnScreen();
    }
}
