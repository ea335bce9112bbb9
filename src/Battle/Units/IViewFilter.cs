namespace Skirmish.Battle;

/// <summary>Narrows what a unit sees.</summary>
public interface IViewFilter
{
    bool CheckInView(Vector2d pos);
}
