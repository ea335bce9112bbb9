namespace Skirmish.Client;

/// <summary>A bush that is a picture.</summary>
public sealed class BushPerformer : CoverPerformer
{
    public SpriteRenderer Sprite;

    /// <summary>Shakes it.</summary>
    [Optional] public ClipPlayer? Anim;

    // What its clip needs is there before anybody runs into it in the middle of a fight.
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
