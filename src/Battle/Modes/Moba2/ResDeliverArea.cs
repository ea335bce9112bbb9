namespace Skirmish.Battle;

public class ResDeliverArea
{
    public TargetFilterRes[] Filter = [];
    public uint SeqId;
}
