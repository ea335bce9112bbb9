namespace Skirmish.Client;

/// <summary>Predicts the position of an entity before the simulation has executed the player's commands.</summary>
public interface IPrePerformer
{
    Vector2d Pos { get; }
    Vector2d MoveDir { get; }
}
