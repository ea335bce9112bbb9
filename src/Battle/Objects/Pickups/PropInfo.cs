namespace Skirmish.Battle;

public sealed class PropInfo
{
    public uint PropId;
    public int PickFrame;
}
