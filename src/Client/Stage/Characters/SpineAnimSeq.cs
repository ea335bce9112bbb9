namespace Skirmish.Client;

/// <summary>Plays animations of a skeleton one after another, again whenever it appears or is built anew.</summary>
public sealed class SpineAnimSeq : Component
{
    [Optional] public SkeletonAnimation? SpineAnim;
    public bool PlayOnAwake = true;

    /// <summary>The last one goes on for ever.</summary>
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
        // Shows the first pose without waiting for the next frame.
        SpineAnim.Update(Clock.Step);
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

    /// <summary>Each begins when the one before has played its length. False if the skeleton lacks one.</summary>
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
