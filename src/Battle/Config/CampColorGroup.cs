namespace Skirmish.Battle;

/// <summary>Colours of the camps, relative to the viewer's own camp.</summary>
public class CampColorGroup
{
    public Color Self = new(0, 1, 0, 1);
    public Color MidCamp = new(1, 1, 1, 1);
    public Color SelfCamp = new(0, 0, 1, 1);
    public Color EnemyCamp = new(1, 0, 0, 1);
}
