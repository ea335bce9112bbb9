namespace Skirmish.Client;

/// <summary>
/// A tint of an entity, as a node in a linked list. Each node stores the combined values of itself and all following nodes, so the
/// first one has the result: the average colour weighted by alpha, the maximum strength, and the minimum opacity.
/// </summary>
public sealed class ColorMixer : LinkNode<ColorMixer>
{
    private Color _sumColor;
    private float _mixFactor;
    private float _minAlpha;

    /// <summary>Its alpha is the strength of the tint.</summary>
    public Color MixColor;

    /// <summary>The opacity of the entity.</summary>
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

    /// <summary>Must be called after changing a value.</summary>
    public void ReCompute()
    {
        for (var node = this; node != null; node = node.Prev)
            node.Sum();
    }

    private void Sum()
    {
        var tint = MixColor;
        _sumColor = new(tint.r * tint.a, tint.g * tint.a, tint.b * tint.a, tint.a);
        (_mixFactor, _minAlpha) = (tint.a, Alpha);
        if (Next is not { } next)
            return;
        var nextSum = next._sumColor;
        _sumColor = new(_sumColor.r + nextSum.r, _sumColor.g + nextSum.g, _sumColor.b + nextSum.b, _sumColor.a + nextSum.a);
        _mixFactor = Math.Max(_mixFactor, next._mixFactor);
        _minAlpha = Math.Min(_minAlpha, next._minAlpha);
    }
}
