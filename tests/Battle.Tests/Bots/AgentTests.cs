namespace Skirmish.Battle.Tests;

public sealed class AgentTests : BattleFixture
{
    private const uint Walker = 902, Post = 903, Tree = 901;

    private readonly EntityAgentManager _manager = new();

    public AgentTests()
    {
        Define(Walker, Com<ComTransform2D>(), Com<ComPhysics2D>(Round(PhysicsLayer.Unit)), Com<ComMovement>(new ResMetaMovement { Speed = FixedMath.One }));
        Define(Post, Com<ComTransform2D>(), Com<ComPhysics2D>(Round(PhysicsLayer.Collection)));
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
    public void A_tree_leads_its_entity_to_what_it_has_found_and_goes_on_there()
    {
        var agent = Agent(5);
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
    public void One_agent_thinks_in_a_frame_and_whoever_waited_with_more_weight_is_next()
    {
        var (first, second) = (Agent(1), Agent(2));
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
    public void Whoever_is_done_comes_back_as_new_and_without_anybody_does_nothing()
    {
        var agent = Agent(1);
        agent.Tick();
        var gone = agent;
        _manager.DestroyAgent(ref gone!);

        Assert.Null(gone);
        Assert.Equal(AgentStatus.Failure, agent.Tick());
        Assert.Equal((0u, 0, -1), (agent.SearchAttackTarget(), agent.GetLastBeAttackTimeMs(), agent.GetRandomValidSkillIndex(1)));
        Assert.Same(agent, Agent(2));
        Assert.Null(_manager.CreateAgent(null, Tree, 1));
    }

    [Theory]
    [InlineData("GetAttr", "Hp", true)]
    [InlineData("GetAttr", "Hpp", false)]
    [InlineData("LoadAgent", "1", false)]
    [InlineData("StopMove", "1", false)]
    public void The_check_finds_what_no_agent_can_do(string name, string argument, bool right) =>
        Assert.Equal(right, !new AsDoMeta { Name = name, With = [argument] }.FindProblems().Any());

    private EntityAgent Agent(int x) => _manager.CreateAgent(Create(Walker, x * FixedMath.One, 5 * FixedMath.One), Tree, 4)!;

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
