namespace Skirmish.Engine;

/// <summary>A component that can determine its preferred size.</summary>
public interface ISized
{
    /// <param name="width">Maximum width. 0 if it is not limited.</param>
    Vector2 PreferredSize(float width);
}
