namespace Skirmish.Screens;

/// <summary>Animates the dots at the end of a text as a progress indicator.</summary>
public sealed class TextEndRepeatAnim : Component
{
    public char EndChar = '.';
    public int MinDotCnt = 1;
    public int MaxDotCnt = 3;

    /// <summary>Seconds between two dots.</summary>
    public float AnimRate = 0.5f;

    private Label? _text;

    protected override void OnCreate() => _text = SceneNode.Get<Label>();

    protected override void OnEnable() => Delay(Tick, AnimRate, AnimRate);

    protected override void OnDisable() => CancelDelay(Tick);

    private void Tick()
    {
        if (!_text)
            return;
        var dots = _text.Text.Length - _text.Text.TrimEnd(EndChar).Length;
        _text.Text = dots < MaxDotCnt ? _text.Text + EndChar : _text.Text[..^(dots - MinDotCnt)];
    }
}
