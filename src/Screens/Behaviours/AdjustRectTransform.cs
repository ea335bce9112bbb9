namespace Skirmish.Screens;

// Unmet: for things of the world in a screen; fighters there have a PreviewSlot
/// <summary>Scales something of the world with a rectangle of the screen.</summary>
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
