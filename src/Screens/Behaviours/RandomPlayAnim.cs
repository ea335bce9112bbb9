namespace Skirmish.Screens;

/// <summary>Plays the default clip at random intervals.</summary>
public sealed class RandomPlayAnim : Component
{
    [Optional] public ClipPlayer? Anim;

    /// <summary>Seconds between two plays.</summary>
    public float DelayMin = 1, DelayMax = 5;

    private bool _play;

    public void SetPlay(bool play)
    {
        if (_play == play)
            return;

        _play = play;
        if (play)
            Schedule();
        else
            CancelDelays();
    }

    protected override void OnEnable() => SetPlay(true);

    protected override void OnDisable() => SetPlay(false);

    private void Schedule() => Delay(Play, float.Lerp(DelayMin, DelayMax, Random.Shared.NextSingle()));

    private void Play()
    {
        if (Anim)
            Anim.Replay();
        Schedule();
    }
}
