namespace Skirmish.Engine;

/// <summary>An afterimage of a skeleton: it keeps the pose and position, and fades out.</summary>
public sealed class SkeletonGhost : Renderer
{
    private const float MinAlpha = 0.02f;

    private readonly List<SkeletonRenderer.Piece> _pieces = [];
    private Rect _bounds;
    private Color _color;
    private bool _additive;
    private float _fadeSpeed;

    protected override Rect LocalBounds => _bounds;

    /// <param name="fadeSpeed">The fraction of the remaining opacity that is lost per second.</param>
    public void Show(SkeletonRenderer model, Color color, bool additive, float fadeSpeed)
    {
        (_color, _additive, _fadeSpeed) = (color, additive, fadeSpeed);
        (SortingLayer, SortingOrder, SharedMaterial) = (model.SortingLayer, model.SortingOrder, model.SharedMaterial);
        _bounds = model.CopyTo(_pieces);
        SceneNode.SetActive(true);
    }

    protected override void OnUpdate()
    {
        _color = _color with { a = _color.a * Math.Max(1 - _fadeSpeed * Clock.DeltaTime, 0) };
        if (_color.a < MinAlpha)
            SceneNode.SetActive(false);
    }

    internal override void Draw(in View view)
    {
        var (material, transform) = (ResolvedMaterial, SceneNode.ToWorld.Flat);
        foreach (var piece in _pieces)
        {
            var paint = material.Paint(piece.Color * _color, _additive || piece.Additive);
            view.At(transform, paint).Part(piece.Part.Sprite, piece.Part.Size, piece.Transform, piece.Part.Corners);
        }
    }
}
