namespace Skirmish.Client;

/// <summary>Plays a clip in sync with the entity's timer.</summary>
public sealed class AnimTimerPerformer : EntitySubPerformer
{
    /// <summary>If true, shows the first pose of the clip at the start.</summary>
    public bool ResetOnInit;

    public ClipPlayer Anim;

    /// <summary>Seconds from the timer's event to the start of the clip. Negative to start before it.</summary>
    public float TimeOffset;

    protected override void OnInitialize()
    {
        if (ResetOnInit)
            ShowFirstPose();
        if (_entity.GetComponent<ComTimer>() is not { MainClip: { } clip } timer)
            return;

        var delay = TimeOffset + (clip.DelayMs - timer.CurTimeMs) / 1000f;
        var interval = clip.ItvlMs / 1000f;
        if (interval > 0)
            Delay(Play, delay - MathF.Floor(delay / interval) * interval, interval);
        else if (delay > 0)
            Delay(Play, delay);
        else if (delay + Anim.LengthOf(Anim.DefaultClip) > 0)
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
