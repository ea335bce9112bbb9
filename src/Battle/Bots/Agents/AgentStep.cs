namespace Skirmish.Battle;

/// <summary>How a step ended, or that it needs more ticks.</summary>
public enum AgentStatus
{
    Failure,
    Success,
    Running,
}

/// <summary>A kind of step in an <see cref="AgentTree"/>. One object serves all battles, so a kind keeps no state.</summary>
[TypeRegister(typeof(AgentStep), ignoreThisType: true)]
public abstract class AgentStep
{
    private static readonly Dictionary<Type, AgentStep> Steps =
        TypeFactory.GetTypes(typeof(AgentStep)).ToDictionary(type => type, type => (AgentStep)TypeFactory.CreateInstance(type)!);

    public static AgentStep? Find(Type? kind) => kind == null ? null : Steps.GetValueOrDefault(kind);

    public abstract AgentStatus Run(object? meta, EntityAgent agent);
}

/// <summary>A step in a record.</summary>
public sealed class AgentStepRes : KindRes<AgentStep>
{
    private AgentStep? _step;

    /// <summary>A place without a kind fails.</summary>
    public AgentStatus Run(EntityAgent agent) => _step?.Run(Meta, agent) ?? AgentStatus.Failure;

    protected override void OnKindSet() => _step = AgentStep.Find(Type);
}
