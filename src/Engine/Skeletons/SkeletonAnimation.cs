namespace Skirmish.Engine;

/// <summary>A skeleton that is moved by animations.</summary>
[Element("Model")]
public sealed class SkeletonAnimation : SkeletonRenderer
{
    /// <summary>What plays; null as long as there is no skeleton.</summary>
    public AnimationState? state { get; private set; }

    /// <summary>The animation that track 0 begins with.</summary>
    public string _animationName { get; set; } = "";

    public bool loop { get; set; }

    public float timeScale { get; set; } = 1;

    /// <summary>The animation state is another one.</summary>
    public event Action? OnStateReset;

    /// <summary>The bones were moved, and do not yet know where they are on the skeleton.</summary>
    public event Action<SkeletonAnimation>? UpdateLocal;

    /// <summary>After <see cref="UpdateLocal"/>: the last chance to move bones.</summary>
    public event Action<SkeletonAnimation>? UpdateWorld;

    /// <summary>At the end of every update, also when nothing has moved.</summary>
    public event Action<SkeletonAnimation>? UpdateComplete;

    public Skeleton? Skeleton => skeleton;

    /// <summary>What plays on track 0.</summary>
    public string? AnimationName => state?.Current(0)?.Animation.Name;

    public override void Reset()
    {
        base.Reset();
        state = skeleton is null ? null : new(skeleton.Data);
        if (state is null)
            return;
        OnStateReset?.Invoke();
        if (_animationName != "")
            state.Set(0, _animationName, loop);
    }

    public void Update(float deltaTime)
    {
        if (skeleton is null || state is null)
            return;
        deltaTime *= timeScale;
        skeleton.Time += deltaTime;
        if (state.Update(deltaTime))
        {
            StateDirty = true;
            state.Apply(skeleton);
            UpdateLocal?.Invoke(this);
            UpdateWorld?.Invoke(this);
            skeleton.UpdateWorldTransform();
        }
        UpdateComplete?.Invoke(this);
    }

    protected override void OnUpdate()
    {
        if (IsTurn)
            Update(FastMode && dynamicUpdateRate ? 2 * Clock.Step : Clock.Step);
    }
}
