namespace Skirmish.Battle;

public class ResLink
{
    public string ResPath = "";
    public PhysicsLayer Mask;
    public TargetFilterRes[] Filter = [];

    /// <summary>Several rays share the width evenly; one goes along the middle.</summary>
    public int RayCnt = 1;
    public long RayWidth = 1_000_000;
    public int ItvlMs = 100;
    public FunctionRes[] Fn = [];
}
