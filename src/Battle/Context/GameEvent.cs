namespace Skirmish.Battle;

/// <summary>The base of what a <see cref="GameEventManager"/> sends.</summary>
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
