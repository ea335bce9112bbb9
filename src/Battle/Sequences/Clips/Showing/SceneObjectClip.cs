namespace Skirmish.Battle;

/// <summary>Puts something into the scene. Others find it on the blackboard, also after the clip if it may stay.</summary>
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

/// <summary>What the view needs to know to show such a thing.</summary>
public interface ISceneObjectClip
{
    SceneObjectMeta Meta { get; }

    /// <summary>The template that it is made from.</summary>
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

    /// <summary>Moves with the entity of the place.</summary>
    public bool Attach;
    public FsDirParam Dir = new() { Type = DirParamType.FixedDir };

    /// <summary>Whose side it shows.</summary>
    public FsParamIndex ColorIndex = FsParamIndex.Invalid;
    public FsParamIndex StoreIndex = FsParamIndex.Invalid;
    public bool DestroyOnEnd = true;

    /// <summary>Left out while the place is outside the picture, if the clip is short.</summary>
    public bool CanClip = true;

    /// <summary>Left out where the watched camp has no sight.</summary>
    public bool CheckView = true;
}

/// <summary>Something as large as the record says.</summary>
public class SizedObjectMeta : SceneObjectMeta
{
    /// <summary>Grows and shrinks with the entity of the place.</summary>
    public bool Scale;
    public FsLengthParam BaseScale = new() { Len = 1_000_000 };
}

/// <summary>Something that shows a direction.</summary>
public class TurnedObjectMeta : SizedObjectMeta
{
    public DirMode DirMode;

    /// <summary>Follows the direction.</summary>
    public bool DynDir;
}
