namespace Skirmish.Client;

/// <summary>A bush that is a picture.</summary>
public sealed class BushPerformer : CoverPerformer
{
    public SpriteRenderer Sprite;

    /// <summary>Shakes it.</summary>
    [Optional] public ClipPlayer? Anim;

    protected override void ShowAlpha(float alpha) => Sprite.Color = Sprite.Color with { a = alpha };

    protected override void Move(Entity entity)
    {
        if (Anim)
            Anim.Replay();
    }
}
