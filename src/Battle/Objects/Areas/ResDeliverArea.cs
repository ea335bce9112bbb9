/*
 * Settings of ComDeliverArea: whom it accepts and which sequence it runs.
 */
namespace Skirmish.Battle;

public class ResDeliverArea
{
    public TargetFilterRes[] Filter = [];
    [ResId(typeof(FunctionSeqRes))] public uint SeqId;
}
