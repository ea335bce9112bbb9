namespace Skirmish.Battle;

/// <content>Directions as single numbers. Every machine, the sender's too, uses only what is unpacked.</content>
public static partial class FrameCommandHelper
{
    /// <summary>0 for the zero vector.</summary>
    public static uint PackDir(Vector2d dir, uint dividePart) => throw new NotSupportedException("FrameCommandHelper.PackDir");
    public static uint PackDirNoZero(Vector2d dir, uint dividePart) => throw new NotSupportedException("FrameCommandHelper.PackDirNoZero");
    public static Vector2d UnpackDir(uint packedDir, uint dividePart) => throw new NotSupportedException("FrameCommandHelper.UnpackDir");

    /// <summary>A direction with a length up to 1.</summary>
    public static uint PackDirAxis(Vector2d dirAxis, uint anglePart, uint raidusPart) => throw new NotSupportedException("FrameCommandHelper.PackDirAxis");
    public static Vector2d UnpackDirAxis(uint packedDirAxis, uint anglePart, uint raidusPart) => throw new NotSupportedException("FrameCommandHelper.UnpackDirAxis");
}
