using System.Collections;

namespace Skirmish.Screens;

/// <summary>Folds a part of a screen away and back: each node moves by an offset of its own.</summary>
public sealed class UIShrinkAnim : Component
{
    public AnimItem[] AnimNodes = [];

    // Seconds for the whole way.
    public float ShrinkAnimTime = 1;
    public float RevertAnimTime = 0.5f;

    /// <summary>Does not mind how fast the battle runs.</summary>
    public bool RealTime = true;

    private float _destRatio;
    private bool _inited;

    /// <summary>0: as it was, 1: folded away.</summary>
    public float CurRatio { get; private set; }

    public void SetState(bool shrink)
    {
        var ratio = shrink ? 1 : 0;
        if (_destRatio == ratio)
            return;
        _destRatio = ratio;
        Restart();
    }

    protected override void OnEnable()
    {
        if (_destRatio != CurRatio)
            Restart();
    }

    private void Restart()
    {
        StopRoutines();
        StartRoutine(Move());
    }

    private IEnumerator Move()
    {
        while (CurRatio != _destRatio)
        {
            var way = _destRatio - CurRatio;
            var step = (RealTime ? Clock.UnscaledStep : Clock.Step) / (way > 0 ? ShrinkAnimTime : RevertAnimTime);
            Apply(step >= MathF.Abs(way) ? _destRatio : CurRatio + MathF.CopySign(step, way));
            yield return null;
        }
    }

    private void Apply(float ratio)
    {
        // Screens may arrange their nodes until the first of them moves.
        foreach (var item in _inited ? [] : AnimNodes)
            item.BasePos = item.Node.AnchoredPosition;
        _inited = true;
        CurRatio = ratio;
        foreach (var item in AnimNodes)
            item.Node.AnchoredPosition = item.BasePos + item.Offset * ratio;
    }

    [TemplatePart]
    public sealed class AnimItem
    {
        public Rectangle Node;
        public Vector2 Offset;

        internal Vector2 BasePos;
    }
}
