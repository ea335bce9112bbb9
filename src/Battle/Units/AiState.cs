/*
 * The states of a unit's AI. A stopped AI is Invalid.
 */
namespace Skirmish.Battle;

public enum AiState
{
    Invalid,
    Idle,
    Move,
    Attack,
    Escape,
    Follow,
}
