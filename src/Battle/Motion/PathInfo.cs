namespace Skirmish.Battle;

/// <summary>A free way through points of the map.</summary>
public class PathInfo
{
    public bool Loop;
    public List<Vector2d> NodeList = [];
}
