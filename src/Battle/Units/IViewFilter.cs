namespace Skirmish.Battle;

/// <summary>Restricts what a unit can see.</summary>
public interface IViewFilter
{
    bool CheckInView(Vector2d pos);
}
