namespace Skirmish.Battle;

/// <summary>
/// Calls an operation of <see cref="EntityAgent"/>. If it returns an <see cref="AgentStatus"/>, this is the result of the step. Other
/// values are compared with a constant. Without a return value, the step succeeds.
/// </summary>
[ResMeta(typeof(AsDoMeta))]
public sealed class AsDo : AgentStep
{
    public override AgentStatus Run(object? meta, EntityAgent agent) => ((AsDoMeta)meta!).Call(agent);
}

public sealed class AsDoMeta : ICheckedRecord
{
    private AgentCall? _call;

    public string Name = "";

    /// <summary>Numbers, names of enum values, variables that earlier steps have stored, or operations without parameters.</summary>
    public string[] With = [];

    /// <summary>Stores the result in this variable.</summary>
    public string Keep = "";

    /// <summary>The step succeeds if this comparison of the result with <see cref="Than"/> is true.</summary>
    public ComparisonOperator Is = ComparisonOperator.Greater;
    public string Than = "0";

    public AgentStatus Call(EntityAgent agent)
    {
        _call ??= new AgentCall(Name, With, Than);
        var result = _call.Run(agent);
        if (Keep != "")
            agent.Variables[Keep] = result;

        return _call.Kind switch
        {
            AgentCall.ResultKind.None => AgentStatus.Success,
            AgentCall.ResultKind.Status => (AgentStatus)result,
            _ => GameCommon.Check(Is, result, _call.Than) ? AgentStatus.Success : AgentStatus.Failure,
        };
    }

    public IEnumerable<string> FindProblems()
    {
        string? problem = null;
        try
        {
            _ = new AgentCall(Name, With, Than);
        }
        catch (InvalidDataException e)
        {
            problem = e.Message;
        }
        return problem == null ? [] : [problem];
    }
}
