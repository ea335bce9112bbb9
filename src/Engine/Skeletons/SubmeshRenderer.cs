namespace Skirmish.Engine;

/// <summary>
/// Draws a submesh of the skeleton above it in the tree with its own sorting order, so that other objects can be drawn between two
/// parts of a model.
/// </summary>
public sealed class SubmeshRenderer : Renderer
{
    private SkeletonRenderer? _model;

    /// <summary>The index of the submesh. The first one contains the slots before the first separator.</summary>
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
