namespace Skirmish.Foundation;

/// <summary>The transform of a collider's owner. Collisions change it.</summary>
public interface ISimTransform
{
    Vector2d Pos { get; set; }
    long Angle { get; set; }
    long Scale { get; }
}
