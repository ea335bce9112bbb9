namespace Skirmish.Client;

/// <summary>Plays skeleton animations in sequence. Restarts when the node is enabled or the skeleton is rebuilt.</summary>
public sealed class SpineAnimSeq : Component
{
    [Optional] public SkeletonAnimation? SpineAnim;
    public bool PlayOnAwake = true;

    /// <summary>Loops the last animation.</summary>
    public bool Loop;

    public string[] Anims = [];

    public void Play()
    {
        if (!SpineAnim || SpineAnim.state is not { } state)
            return;
        if (Anims.Length > 0)
        {
            state.ClearAll();
            if (!Queue(state))
                state.ClearAll();
        }
        // Show the first pose without waiting for the next frame.
        SpineAnim.Update(Clock.DeltaTime);
    }

    protected override void OnCreate()
    {
        if (!SpineAnim)
            SpineAnim = SceneNode.Get<SkeletonAnimation>();
    }

    protected override void OnEnable()
    {
        if (!SpineAnim)
            return;
        SpineAnim.OnStateReset += OnStateReset;
        OnStateReset();
    }

    protected override void OnDisable()
    {
        if (SpineAnim)
            SpineAnim.OnStateReset -= OnStateReset;
    }

    private void OnStateReset()
    {
        if (PlayOnAwake)
            Play();
    }

    /// <summary>Queues the animations one after another. Returns false if the skeleton lacks one of them.</summary>
    private bool Queue(AnimationState state)
    {
        var delay = 0f;
        for (var i = 0; i < Anims.Length; i++)
        {
            if (state.Add(0, Anims[i], Loop && i == Anims.Length - 1, delay) is not { } entry)
                return false;
            delay = entry.EndTime;
        }
        return true;
    }
}
