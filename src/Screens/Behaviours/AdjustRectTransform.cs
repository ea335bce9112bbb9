namespace Skirmish.Screens;

// Unreachable: for 3D objects in screens; fighters use a PreviewSlot instead
/// <summary>Scales a 3D object with a rectangle of the screen.</summary>
public sealed class AdjustRectTransform : Component
{
    public Rectangle Rt;
    public float ScaleX = 1, ScaleY = 1;
    public float OffsetX, OffsetY;

    protected override void OnLateUpdate()
    {
        var size = Rt.Rect.Size;
        SceneNode.LocalScale = new(size.X * ScaleX + OffsetX, size.Y * ScaleY + OffsetY, 1);
    }
}
