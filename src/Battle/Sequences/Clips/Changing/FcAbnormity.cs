/*
 * Adds each configured state to the entities selected by OwnerIndex and Cnt on start, and removes
 * the same states on stop. Both calls read the selection from the blackboard, so the slots and the
 * count must still give the same entities on stop, or the adds and removes no longer pair up.
 */
namespace Skirmish.Battle;

/// <summary>Puts entities into abnormal states while the clip runs.</summary>
[ResMeta(typeof(FcAbnormityMeta))]
public sealed class FcAbnormity : FunctionClip<FcAbnormity, FcAbnormityMeta>
{
    public override void OnStart()
    {
        foreach (var entity in Meta.OwnerIndex.GetEntities(Param, Meta.Cnt))
        {
            foreach (var state in Meta.Abnormities)
                entity.Abnormity.Add(state);
        }
    }

    public override void OnStop()
    {
        foreach (var entity in Meta.OwnerIndex.GetEntities(Param, Meta.Cnt))
        {
            foreach (var state in Meta.Abnormities)
                entity.Abnormity.Remove(state);
        }
    }
}

public class FcAbnormityMeta
{
    public FsParamIndex OwnerIndex;
    public FsIntParam Cnt = new() { Int = 1 };
    public EntityAbnormityType[] Abnormities = [];
}
