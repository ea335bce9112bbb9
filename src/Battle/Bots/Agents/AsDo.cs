namespace Skirmish.Battle;

/// <summary>Calls an operation of <see cref="EntityAgent"/>. Orders succeed; answers are compared.</summary>
[ResMeta(typeof(AsDoMeta))]
public sealed class AsDo : AgentStep
{
    public override AgentStatus Run(object? meta, EntityAgent agent) => ((AsDoMeta)meta!).Call(agent);
}

public sealed class AsDoMeta : ICheckedRecord
{
    private AgentCall? _call;

    public string Name = "";

    /// <summary>Numbers, names of an enumeration, answers kept earlier, or operations that need nothing themselves.</summary>
    public string[] With = [];

    /// <summary>Keeps the answer under this name.</summary>
    public string Keep = "";

    /// <summary>The step succeeds when the answer compares like this with <see cref="Than"/>.</summary>
    public ComparisonOperator Is = ComparisonOperator.Greater;
    public string Than = "0";

    public AgentStatus Call(EntityAgent agent)
    {
        _call ??= new AgentCall(Name, With, Than);
        var answer = _call.Run(agent);
        if (Keep != "")
            agent.Kept[Keep] = answer;

        return _call.Kind switch
        {
            AgentCall.Answer.None => AgentStatus.Success,
            AgentCall.Answer.Status => (AgentStatus)answer,
            _ => GameCommon.Check(Is, answer, _call.Than) ? AgentStatus.Success : AgentStatus.Failure,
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
