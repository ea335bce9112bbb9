namespace Skirmish.Battle;

/// <content>One logical frame after the other.</content>
public partial class GameContext
{
    /// <summary>Raised at the end of every logical frame.</summary>
    public Action? FrameActionCallback;

    /// <summary>Runs the frames that are due for the seconds that passed.</summary>
    public void UpdateLogic(float deltaTime) => FrameSynchr?.Advance(deltaTime, int.MaxValue);

    public void AddFrameUpdate(FrameUpdatePriority priority, Action callback) => throw new NotSupportedException("GameContext.AddFrameUpdate");
    public void RemoveFrameUpdate(Action callback) => throw new NotSupportedException("GameContext.RemoveFrameUpdate");

    /// <summary>Starts the action; it is updated each frame until it ends itself.</summary>
    public void AddAction(GameAction action, GameActionParam ga) => throw new NotSupportedException("GameContext.AddAction");

    public void AddAction<T>(GameActionParam ga)
        where T : GameAction, new() => AddAction(new T(), ga);

    protected virtual void UpdateFrame() => throw new NotSupportedException("GameContext.UpdateFrame");
    protected virtual void UpdateFramePre() => throw new NotSupportedException("GameContext.UpdateFramePre");
    protected virtual void UpdateFramePost() => throw new NotSupportedException("GameContext.UpdateFramePost");

    protected virtual void UpdateGame()
    {
    }
}
