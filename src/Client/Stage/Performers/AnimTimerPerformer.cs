namespace Skirmish.Client;

/// <summary>Plays a clip in sync with the entity's timer.</summary>
public sealed class AnimTimerPerformer : EntitySubPerformer
{
    /// <summary>If true, shows the first pose of the clip at the start.</summary>
    public bool ResetOnInit;

    public ClipPlayer Anim;

    /// <summary>Seconds after the timer at which the clip starts. May be negative.</summary>
    public float TimeOffset;

    protected override void OnInitialize()
    {
        if (ResetOnInit)
            ShowFirstPose();
        if (_entity.GetComponent<ComTimer>() is not { MainClip: { } clip } timer)
            return;

        var wait = TimeOffset + (clip.DelayMs - timer.CurTimeMs) / 1000f;
        var every = clip.ItvlMs / 1000f;
        if (every > 0)
            Delay(Play, wait - MathF.Floor(wait / every) * every, every);
        else if (wait > 0)
            Delay(Play, wait);
        else if (wait + Anim.LengthOf(Anim.DefaultClip) > 0)
            Play();
    }

    protected override void OnUninitialize()
    {
        CancelDelay(Play);
        Anim.Stop();
    }

    private void Play() => Anim.Replay();

    private void ShowFirstPose()
    {
        Anim.Replay();
        Anim.Sample();
        Anim.Stop();
    }
}
