namespace Skirmish.Battle;

/// <summary>A path over the cells of the map, found by its id.</summary>
public partial class GridPathInfo
{
    public uint Id;
    public bool Loop;
    public List<IntVec2> NodeList = [];
}
