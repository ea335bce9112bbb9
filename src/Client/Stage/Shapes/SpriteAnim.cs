namespace Skirmish.Client;

/// <summary>Flips through sprites. All with as many sprites and the same time show the same one at the same moment.</summary>
public sealed class SpriteAnim : Component
{
    public Sprite[] Sprites = [];
    [Optional] public Image? Image;
    [Optional] public SpriteRenderer? Renderer;

    /// <summary>Seconds for one pass through all sprites.</summary>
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
