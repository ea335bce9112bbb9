namespace Skirmish.Client;

/// <summary>A bush with a sprite.</summary>
public sealed class BushPerformer : CoverPerformer
{
    public SpriteRenderer Sprite;

    /// <summary>The shake animation.</summary>
    [Optional] public ClipPlayer? Anim;

    // Initialize the animation now, to avoid a delay during the fight.
    protected override void OnInitialize()
    {
        base.OnInitialize();
        if (Anim && Anim.Play())
        {
            Anim.Sample();
            Anim.Stop();
        }
    }

    protected override void ShowAlpha(float alpha) => Sprite.Color = Sprite.Color with { a = alpha };

    protected override void Move(Entity entity)
    {
        if (Anim)
            Anim.Replay();
    }
}
