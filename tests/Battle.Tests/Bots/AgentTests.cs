namespace Skirmish.Battle.Tests;

public sealed class AgentTests : BattleFixture
{
    private const uint Walker = 902, Post = 903, Tree = 901;

    private readonly EntityAgentManager _manager = new();

    public AgentTests()
    {
        Define(
            Walker,
            Com<ComTransform2D>(),
            Com<ComPhysics2D>(CircleBody(PhysicsLayer.Unit)),
            Com<ComMovement>(new ResMetaMovement { Speed = FixedMath.One }));
        Define(Post, Com<ComTransform2D>(), Com<ComPhysics2D>(CircleBody(PhysicsLayer.Collection)));
        Save(Tree, new AgentTree
        {
            Root = Step<AsAll>(new AgentStepsMeta
            {
                Steps =
                [
                    Do("SearchNearestEntity", keep: "post", "903", "10", "Collection"),
                    Do("PathFindingToTarget_Continue", keep: "", "post", "0.5", "500"),
                    Do("SetAgentState", keep: "", "GamePlay"),
                ],
            }),
        });
        _manager.Initialize(Context);
    }

    [Fact]
    public void An_agent_moves_to_the_entity_that_it_found_and_then_runs_the_next_step()
    {
        var agent = CreateAgent(5);
        var post = Create(Post, 9 * FixedMath.One, 5 * FixedMath.One);
        Run(1);

        Assert.Equal(AgentStatus.Running, agent.Tick());
        for (var i = 0; i < 200 && agent.GetAgentState() == AgentState.Idle; i++)
        {
            Run(1);
            _manager.TryUpdateAgent(agent, 0);
        }

        Assert.Equal(AgentState.GamePlay, agent.GetAgentState());
        Assert.InRange(agent.GetEntityDistance(post.ID), 0, FixedMath.Half);
        Assert.Equal(Vector2d.Zero, agent.GetMovingDir());
    }

    [Fact]
    public void One_agent_is_updated_per_frame_and_waiting_agents_with_higher_priority_are_next()
    {
        var (first, second) = (CreateAgent(1), CreateAgent(2));
        Run(1);
        Assert.True(_manager.TryUpdateAgent(first, 1));
        Assert.False(_manager.TryUpdateAgent(second, 5));
        Run(1);
        Assert.False(_manager.TryUpdateAgent(first, 4));
        Assert.True(_manager.TryUpdateAgent(second, 5));
        Run(1);
        Assert.True(_manager.TryUpdateAgent(first, 0));
        Assert.False(_manager.TryUpdateAgent(second, 5));
        _manager.DestroyAgent(ref second!);
        Run(1);
        Assert.True(_manager.TryUpdateAgent(first, 0));
    }

    [Fact]
    public void A_destroyed_agent_does_nothing_until_it_is_reused()
    {
        var agent = CreateAgent(1);
        agent.Tick();
        var destroyed = agent;
        _manager.DestroyAgent(ref destroyed!);

        Assert.Null(destroyed);
        Assert.Equal(AgentStatus.Failure, agent.Tick());
        Assert.Equal((0u, 0, -1), (agent.SearchAttackTarget(), agent.GetLastBeAttackTimeMs(), agent.GetRandomValidSkillIndex(1)));
        Assert.Same(agent, CreateAgent(2));
        Assert.Null(_manager.CreateAgent(null, Tree, 1));
    }

    [Theory]
    [InlineData("GetAttr", "Hp", true)]
    [InlineData("GetAttr", "Hpp", false)]
    [InlineData("LoadAgent", "1", false)]
    [InlineData("StopMove", "1", false)]
    public void Steps_with_unknown_operations_or_invalid_arguments_are_reported(string name, string argument, bool isValid) =>
        Assert.Equal(isValid, !new AsDoMeta { Name = name, With = [argument] }.FindProblems().Any());

    private EntityAgent CreateAgent(int x) => _manager.CreateAgent(Create(Walker, x * FixedMath.One, 5 * FixedMath.One), Tree, 4)!;

    private static AgentStepRes Step<T>(object meta)
        where T : AgentStep
    {
        var step = new AgentStepRes();
        step.SetType(typeof(T));
        step.Meta = meta;
        return step;
    }

    private static AgentStepRes Do(string name, string keep, params string[] with) =>
        Step<AsDo>(new AsDoMeta { Name = name, With = with, Keep = keep });
}
