namespace Skirmish.Battle;

/// <content>One logical frame: all that happens in a battle happens here, in this order.</content>
public partial class GameContext
{
    /// <summary>Raised at the end of every logical frame.</summary>
    public Action? FrameActionCallback;

    /// <summary>Runs the frames that are due for the seconds that passed.</summary>
    public void UpdateLogic(float deltaTime) => FrameSynchr?.Advance(deltaTime, int.MaxValue);

    /// <summary>First <see cref="UpdateFramePre"/>, then all components and <see cref="UpdateFramePost"/> by their priorities.</summary>
    protected virtual void UpdateFrame()
    {
        RunFrameUpdates();
        FinishWhenDue();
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

    /// <summary>The mode's own rules.</summary>
    protected virtual void UpdateGame()
    {
    }
}
