namespace Skirmish.Battle;

/// <summary>How camps are coloured, seen from the own one.</summary>
public class CampColorGroup
{
    public Color Self = new(0, 1, 0, 1);
    public Color MidCamp = new(1, 1, 1, 1);
    public Color SelfCamp = new(0, 0, 1, 1);
    public Color EnemyCamp = new(1, 0, 0, 1);
}
