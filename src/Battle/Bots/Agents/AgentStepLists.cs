namespace Skirmish.Battle;

public class AgentStepsMeta
{
    public AgentStepRes[] Steps = [];
}

/// <summary>Runs the steps in order until one of them does not succeed.</summary>
[ResMeta(typeof(AgentStepsMeta))]
public sealed class AsAll : AgentStep
{
    public override AgentStatus Run(object? meta, EntityAgent agent) =>
        RunWhile(AgentStatus.Success, ((AgentStepsMeta)meta!).Steps, agent);

    internal static AgentStatus RunWhile(AgentStatus status, AgentStepRes[] steps, EntityAgent agent)
    {
        foreach (var step in steps)
        {
            if (step.Run(agent) is var result && result != status)
                return result;
        }
        return status;
    }
}

/// <summary>Runs the steps in order until one of them does not fail.</summary>
[ResMeta(typeof(AgentStepsMeta))]
public sealed class AsAny : AgentStep
{
    public override AgentStatus Run(object? meta, EntityAgent agent) =>
        AsAll.RunWhile(AgentStatus.Failure, ((AgentStepsMeta)meta!).Steps, agent);
}
