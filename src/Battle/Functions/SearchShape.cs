/*
 * Lists three shapes, with Circle as the default value 0.
 */
namespace Skirmish.Battle;

public enum SearchShape
{
    Circle,
    Sector,
    Ray,
}
