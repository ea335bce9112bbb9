namespace Skirmish.Battle;

/// <summary>Creates a visual and stores it on the blackboard. It can optionally remain after the clip has ended.</summary>
public abstract class SceneObjectClip<T, TMeta> : VisualClip<T, TMeta>, ISceneObjectClip
    where T : SceneObjectClip<T, TMeta>, new()
    where TMeta : SceneObjectMeta
{
    public abstract string Path { get; }

    SceneObjectMeta ISceneObjectClip.Meta => Meta;

    public override void OnStart()
    {
        base.OnStart();
        if (Visual != null)
            Param.SetGameObject((int)Meta.StoreIndex, Visual);
    }

    public override void OnStop()
    {
        if (Meta.DestroyOnEnd)
            Param.SetGameObject((int)Meta.StoreIndex, null);
        else
            Visual = null;

        base.OnStop();
    }
}

/// <summary>The data that the view needs to create the visual.</summary>
public interface ISceneObjectClip
{
    SceneObjectMeta Meta { get; }

    /// <summary>The template of the visual.</summary>
    string Path { get; }
    FunctionSeq Sequnece { get; }
    FunctionClipRes Res { get; }
    int TimeMs { get; }
    long GetTimeRatio(int timeMs);
}

public class SceneObjectMeta
{
    public FsPosParam Pos = new();
    public FsLengthParam Height = new();

    /// <summary>Moves with the entity that determines the position.</summary>
    public bool Attach;
    public FsDirParam Dir = new() { Type = DirParamType.FixedDir };

    /// <summary>The entity whose team determines the colour.</summary>
    public FsParamIndex ColorIndex = FsParamIndex.Invalid;
    public FsParamIndex StoreIndex = FsParamIndex.Invalid;
    public bool DestroyOnEnd = true;

    /// <summary>Skips short clips if the position is off-screen.</summary>
    public bool CanClip = true;

    /// <summary>Skips the visual if the observed team cannot see the position.</summary>
    public bool CheckView = true;
}

/// <summary>A visual with a size.</summary>
public class SizedObjectMeta : SceneObjectMeta
{
    /// <summary>Uses the scale of the entity that determines the position.</summary>
    public bool Scale;
    public FsLengthParam BaseScale = new() { Len = 1_000_000 };
}

/// <summary>A visual with a direction.</summary>
public class TurnedObjectMeta : SizedObjectMeta
{
    public DirMode DirMode;

    /// <summary>Updates the direction while the clip runs.</summary>
    public bool DynDir;
}
