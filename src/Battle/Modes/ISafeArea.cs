namespace Skirmish.Battle;

/// <summary>A mode that keeps a square of the map safe.</summary>
public interface ISafeArea
{
    Vector2d CurCenter { get; }

    /// <summary>Half of a side.</summary>
    long CurRadius { get; }
}
