namespace Skirmish.Client;

/// <summary>Places an entity ahead of the battle, as its player has already steered it.</summary>
public interface IPrePerformer
{
    Vector2d Pos { get; }
    Vector2d MoveDir { get; }
}
