namespace Skirmish.Battle;

/// <summary>States that an entity goes through, each with functions, a buff and a sequence of its own.</summary>
[ResMeta(typeof(ResTrigger))]
public partial class ComTrigger : ComBase
{
    /// <summary>-1 outside all states.</summary>
    public int State => throw new NotSupportedException("ComTrigger.State");

    /// <summary>Enters a state on behalf of an entity.</summary>
    public void Trigger(Entity? ent, int triggerIdx, bool checkBreak) => throw new NotSupportedException("ComTrigger.Trigger");

    protected override void OnInitialize(object? resMeta, EntityCreateInfo createInfo) => throw new NotSupportedException("ComTrigger.OnInitialize");
    protected override void OnUninitialize() => throw new NotSupportedException("ComTrigger.OnUninitialize");
}
