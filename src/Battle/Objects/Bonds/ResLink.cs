namespace Skirmish.Battle;

public class ResLink
{
    public string ResPath = "";
    public PhysicsLayer Mask;
    public TargetFilterRes[] Filter = [];

    /// <summary>Several rays are spread evenly over the width. A single one runs along the centre.</summary>
    public int RayCnt = 1;
    public long RayWidth = 1_000_000;
    public int ItvlMs = 100;
    public FunctionRes[] Fn = [];
}
