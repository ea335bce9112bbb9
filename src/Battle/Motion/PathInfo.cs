namespace Skirmish.Battle;

/// <summary>A path through arbitrary points of the map.</summary>
public class PathInfo
{
    public bool Loop;
    public List<Vector2d> NodeList = [];
}
