namespace Skirmish.Foundation;

/// <summary>The place of a collider's owner, which the collision world reads and pushes.</summary>
public interface ISimTransform
{
    Vector2d Pos { get; set; }
    long Angle { get; set; }
    long Scale { get; }
}
