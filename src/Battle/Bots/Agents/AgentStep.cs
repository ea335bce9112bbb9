namespace Skirmish.Battle;

/// <summary>The result of a step. A running step needs more ticks.</summary>
public enum AgentStatus
{
    Failure,
    Success,
    Running,
}

/// <summary>A kind of step in an <see cref="AgentTree"/>. All battles share one instance, so it must be stateless.</summary>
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

    /// <summary>Returns Failure if the record specifies no kind of step.</summary>
    public AgentStatus Run(EntityAgent agent) => _step?.Run(Meta, agent) ?? AgentStatus.Failure;

    protected override void OnKindSet() => _step = AgentStep.Find(Type);
}
