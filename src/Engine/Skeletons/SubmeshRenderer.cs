namespace Skirmish.Engine;

/// <summary>
/// Draws one part of the skeleton above in an order of its own, so that something else can stand between two parts of a model.
/// </summary>
public sealed class SubmeshRenderer : Renderer
{
    private SkeletonRenderer? _model;

    /// <summary>Which part: the first one lies before the first separator.</summary>
    public int Index { get; set; }

    public override Rect Bounds => _model ? _model.Bounds : default;

    protected override Rect LocalBounds => default;

    protected override void OnCreate() => _model = SceneNode.GetAbove<SkeletonRenderer>();

    internal override void Draw(in View view)
    {
        if (_model)
            _model.DrawSubmesh(view, Index);
    }
}
