using System.Collections;

namespace Skirmish.Screens;

/// <summary>Collapses and restores a part of a screen by moving each node by its own offset.</summary>
public sealed class UIShrinkAnim : Component
{
    public AnimItem[] AnimNodes = [];

    // Duration in seconds.
    public float ShrinkAnimTime = 1;
    public float RevertAnimTime = 0.5f;

    /// <summary>If true, the speed does not depend on the battle's time scale.</summary>
    public bool RealTime = true;

    private float _destRatio;
    private bool _inited;

    /// <summary>0 is the original position, 1 is collapsed.</summary>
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
            var distance = _destRatio - CurRatio;
            var step = (RealTime ? Clock.UnscaledDeltaTime : Clock.DeltaTime) / (distance > 0 ? ShrinkAnimTime : RevertAnimTime);
            Apply(step >= MathF.Abs(distance) ? _destRatio : CurRatio + MathF.CopySign(step, distance));
            yield return null;
        }
    }

    private void Apply(float ratio)
    {
        // Stored late, because a screen may change its layout until the first movement.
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
