namespace Skirmish.Client;

/// <summary>
/// One tint of an entity. Each node of the chain knows what it and all behind it come to, so the first one knows the whole:
/// the colours' mean by their alphas, the strongest alpha, and the least visibility that any asks for.
/// </summary>
public sealed class ColorMixer : LinkNode<ColorMixer>
{
    private Color _sumColor;
    private float _mixFactor;
    private float _minAlpha;

    /// <summary>Its alpha says how strong it is.</summary>
    public Color MixColor;

    /// <summary>How opaque the entity shall be.</summary>
    public float Alpha;

    public Color FinalColor => _sumColor.a <= 0
        ? Color.Clear
        : new(_sumColor.r / _sumColor.a, _sumColor.g / _sumColor.a, _sumColor.b / _sumColor.a, _mixFactor);

    public float FinalAlhpa => _minAlpha;

    public void AddTo(ref ColorMixer? list)
    {
        this.AddToList(ref list);
        ReCompute();
    }

    public void RemoveFrom(ref ColorMixer? list)
    {
        var prev = Prev;
        this.RemoveFromList(ref list);
        prev?.ReCompute();
    }

    /// <summary>To be called after a change.</summary>
    public void ReCompute()
    {
        for (var node = this; node != null; node = node.Prev)
            node.Sum();
    }

    private void Sum()
    {
        var own = MixColor;
        _sumColor = new(own.r * own.a, own.g * own.a, own.b * own.a, own.a);
        (_mixFactor, _minAlpha) = (own.a, Alpha);
        if (Next is not { } next)
            return;
        var rest = next._sumColor;
        _sumColor = new(_sumColor.r + rest.r, _sumColor.g + rest.g, _sumColor.b + rest.b, _sumColor.a + rest.a);
        _mixFactor = Math.Max(_mixFactor, next._mixFactor);
        _minAlpha = Math.Min(_minAlpha, next._minAlpha);
    }
}
