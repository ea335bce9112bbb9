/*
 * Runs one state at a time for a player's fighter and leaves the behaviour in each state to
 * subclasses. OnInitialize caches the entity's components, OnStart enters Idle, and each Update
 * calls the hook of the current state. Subclasses switch with ChangeState, which calls the exit
 * and enter hooks. OnStop returns to None and should run before OnUninitialize, since exit hooks
 * may still use the cached components.
 */
namespace Skirmish.Battle;

/// <summary>Controls a player's fighter with a state machine.</summary>
public abstract class AiPlayer : AiScirpt
{
    /// <summary>The level to which the settings for bots refer. Bots reach at most <see cref="BattlePlayer.MaxAiLvl"/>.</summary>
    public const int MaxAiLevel = 12;

    public enum PlayerAiState
    {
        /// <summary>
        /// Has no hooks, so a bot in this state does nothing until it is started.
        /// </summary>
        None = 0,
        Idle = 1,
        Attack = 2,
        Recover = 3,
        Collection = 4,
        GamePlay = 5,
    }

    public PlayerAiState State { get; private set; }

    protected AIPlayerConfig Config { get; private set; } = null!;
    protected BattlePlayer Player { get; private set; } = null!;
    protected ComPlayerUnit Unit { get; private set; } = null!;
    protected ComMovement Move { get; private set; } = null!;
    /// <summary>
    /// Null for entities without skills, unlike the other components, which are expected to exist.
    /// </summary>
    protected ComSkill? Skill { get; private set; }

    public override void Update() => UpdateState();

    protected override void OnInitialize()
    {
        Config = GameConfig.Instance.AIPlayerConfig;
        // Set directly, so that no exit hook runs for a state left over from earlier use.
        State = PlayerAiState.None;
        Player = Entity.OwnerPlayer!;
        // A unit of another type fails here with an exception, while a movement component of
        // another type would give null in the next line.
        Unit = (ComPlayerUnit)Entity.Unit!;
        Move = (Entity.Movable as ComMovement)!;
        Skill = Entity.Skill;
    }

    protected override void OnUninitialize()
    {
        Player = null!;
        Unit = null!;
        Move = null!;
        Skill = null;
    }

    protected override void OnStart() => ChangeState(PlayerAiState.Idle);
    protected override void OnStop() => ChangeState(PlayerAiState.None);

    /// <summary>The new state is updated for the first time in the next update.</summary>
    protected virtual void ChangeState(PlayerAiState aiState)
    {
        // Entering the current state again does not repeat its hooks.
        if (aiState == State)
            return;

        // The exit hook still sees the old state, and the enter hook already sees the new one. An
        // enter hook that changes the state again therefore leaves the right one.
        ExitState();
        State = aiState;
        EnterState();
    }

    protected virtual void UpdateState()
    {
        // The state is read once, so a hook that changes it does not cause a second update in the
        // same call.
        switch (State)
        {
            case PlayerAiState.Idle: UpdateIdle(); break;
            case PlayerAiState.Attack: UpdateAttack(); break;
            case PlayerAiState.Recover: UpdateRecover(); break;
            case PlayerAiState.Collection: UpdateCollection(); break;
            case PlayerAiState.GamePlay: UpdateGamePlay(); break;
        }
    }

    private void EnterState()
    {
        switch (State)
        {
            case PlayerAiState.Idle: EnterIdle(); break;
            case PlayerAiState.Attack: EnterAttack(); break;
            case PlayerAiState.Recover: EnterRecover(); break;
            case PlayerAiState.Collection: EnterCollection(); break;
            case PlayerAiState.GamePlay: EnterGamePlay(); break;
        }
    }

    private void ExitState()
    {
        switch (State)
        {
            case PlayerAiState.Idle: ExitIdle(); break;
            case PlayerAiState.Attack: ExitAttack(); break;
            case PlayerAiState.Recover: ExitRecover(); break;
            case PlayerAiState.Collection: ExitCollection(); break;
            case PlayerAiState.GamePlay: ExitGamePlay(); break;
        }
    }

    /// <summary>
    /// The hooks from here on are empty rather than abstract, so a subclass overrides just those it
    /// needs.
    /// </summary>
    protected virtual void EnterIdle()
    {
    }

    protected virtual void UpdateIdle()
    {
    }

    protected virtual void ExitIdle()
    {
    }

    protected virtual void EnterAttack()
    {
    }

    protected virtual void UpdateAttack()
    {
    }

    protected virtual void ExitAttack()
    {
    }

    protected virtual void EnterRecover()
    {
    }

    protected virtual void UpdateRecover()
    {
    }

    protected virtual void ExitRecover()
    {
    }

    protected virtual void EnterCollection()
    {
    }

    protected virtual void UpdateCollection()
    {
    }

    protected virtual void ExitCollection()
    {
    }

    protected virtual void EnterGamePlay()
    {
    }

    protected virtual void UpdateGamePlay()
    {
    }

    protected virtual void ExitGamePlay()
    {
    }
}
