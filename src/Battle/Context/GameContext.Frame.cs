namespace Skirmish.Battle;

/// <content>One logical frame. The order of the updates is part of the simulation.</content>
public partial class GameContext
{
    /// <summary>Raised at the end of every logical frame.</summary>
    public Action? FrameActionCallback;

    /// <summary>Advances the clock by <paramref name="deltaTime"/> seconds, and runs the frames that are due.</summary>
    public void UpdateLogic(float deltaTime) => FrameSynchr?.Advance(deltaTime, int.MaxValue);

    /// <summary>
    /// Runs <see cref="UpdateFramePre"/>, all components and <see cref="UpdateFramePost"/> in the order of their priorities.
    /// </summary>
    protected virtual void UpdateFrame()
    {
        RunFrameUpdates();
        FinishIfNeeded();
        FrameActionCallback.Raise();
    }

    protected virtual void UpdateFramePre()
    {
        PlayerMgr.UpdateFrame();
        FrameSynchr.ExecFrameCommands();
        Map.UpdateFrame();
        FuncSeqMgr.UpdateFrame();
        UpdateActions();
        UpdateCoroutine(FrameSynchr.MsPerFrame);
    }

    protected virtual void UpdateFramePost()
    {
        UpdatePlayerRevive();
        UpdateGame();
        Map.PostUpdateFrame();
        EntityMgr.PostUpdateFrame();
        CollisionMgr.UpdateFrame();
    }

    /// <summary>Updates the rules of the mode.</summary>
    protected virtual void UpdateGame()
    {
    }
}
