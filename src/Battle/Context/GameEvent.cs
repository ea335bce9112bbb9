namespace Skirmish.Battle;

/// <summary>Base class for events of a <see cref="GameEventManager"/>.</summary>
public abstract class GameEvent;

public enum GameEventType
{
    None,
    GameStart,
    GameSuccess,
    GameFail,
    RoleChatDialogContinue,
    RoleChatDialogClose,
}

public interface IGameEventHandler
{
    void HandleEvent(GameEvent evt);
}
