namespace Skirmish.Battle;

public class ResMetaAttachOwner
{
    public Vector2d PosOffset;
    public bool Rotate;
    [FixedRad] public long AngleOffset;
    public long Anchor;
    [ResId(typeof(BuffRes))] public uint BuffId;
    public bool DestroyWithOwner;
}
