namespace Skirmish.Client;

/// <summary>Fades sprites in and out in sequence, and repeats this.</summary>
public sealed class SpriteFadeCtrl : Component
{
    public SpriteRenderer[] Sprites = [];

    /// <summary>Seconds for one sprite.</summary>
    public float LoopTime = 1;

    /// <summary>Seconds between the starts of two sprites.</summary>
    public new float Delay = 0.5f;

    /// <summary>A sprite's alpha during its time.</summary>
    public AnimationCurve FadeAnim = new(new(0, 0), new(0.5f, 1), new(1, 0));

    private float _time;

    protected override void OnEnable()
    {
        _time = 0;
        Refresh();
    }

    protected override void OnUpdate()
    {
        _time = (_time + Clock.DeltaTime) % (LoopTime + Delay * (Sprites.Length - 1));
        Refresh();
    }

    private void Refresh()
    {
        for (var i = 0; i < Sprites.Length; i++)
        {
            var age = Math.Clamp((_time - i * Delay) / LoopTime, 0, 1);
            Sprites[i].Color = Sprites[i].Color with { a = FadeAnim.Evaluate(age) };
        }
    }
}
