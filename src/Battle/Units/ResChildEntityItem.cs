namespace Skirmish.Battle;

public class ResChildEntityItem
{
    [ResId(typeof(EntityRes))] public uint ResId;
    public long Height;
    public bool CtrlPos = true;
    public Vector2d Offset;
    public bool CtrlRot;
    [FixedRad] public long Rot;
    public bool CtrlScale;
    public long Scale = 1_000_000;
}
