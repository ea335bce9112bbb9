namespace Skirmish.Engine;

/// <summary>A skeleton with animations.</summary>
[Element("Model")]
public sealed class SkeletonAnimation : SkeletonRenderer
{
    /// <summary>The current animations. Null if there is no skeleton.</summary>
    public AnimationState? state { get; private set; }

    /// <summary>The initial animation of track 0.</summary>
    public string _animationName { get; set; } = "";

    public bool loop { get; set; }

    public float timeScale { get; set; } = 1;

    /// <summary>Raised after the animation state was replaced.</summary>
    public event Action? OnStateReset;

    /// <summary>
    /// Raised after the animations were applied, before the bones' transforms are updated. Handlers can change bones.
    /// </summary>
    public event Action<SkeletonAnimation>? UpdateLocal;

    /// <summary>Raised after <see cref="UpdateLocal"/>. The last opportunity to change bones.</summary>
    public event Action<SkeletonAnimation>? UpdateWorld;

    /// <summary>Raised at the end of every update, even if nothing has changed.</summary>
    public event Action<SkeletonAnimation>? UpdateComplete;

    public Skeleton? Skeleton => skeleton;

    /// <summary>The current animation of track 0.</summary>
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
        if (UpdatesThisFrame)
            Update(FastMode && dynamicUpdateRate ? 2 * Clock.DeltaTime : Clock.DeltaTime);
    }
}
