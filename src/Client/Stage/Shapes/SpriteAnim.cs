namespace Skirmish.Client;

/// <summary>Plays a sprite animation. All animations with the same length and number of sprites are synchronized.</summary>
public sealed class SpriteAnim : Component
{
    public Sprite[] Sprites = [];
    [Optional] public Image? Image;
    [Optional] public SpriteRenderer? Renderer;

    /// <summary>Seconds for all sprites.</summary>
    public float AnimTime = 0.5f;

    private int _curIdx = -1;

    protected override void OnLateUpdate()
    {
        if (Sprites.Length == 0)
            return;

        var index = (int)(Clock.RealTime * Sprites.Length / AnimTime % Sprites.Length);
        if (index == _curIdx)
            return;

        _curIdx = index;
        if (Renderer)
            Renderer.Sprite = Sprites[index];
        if (Image)
            Image.Sprite = Sprites[index];
    }
}
