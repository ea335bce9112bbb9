namespace Skirmish.Client;

/// <summary>Keeps the width of a band in proportion to the scale of a node.</summary>
public abstract class WidthScaler : Component
{
    /// <summary>The component's own node if none is named.</summary>
    [Optional] public SceneNode? Trans;

    /// <summary>At scale 1; 0: as wide as the band is drawn.</summary>
    public float DefaultWidth;

    private float _currentScale;

    protected abstract float Width { get; set; }

    protected abstract float Scale { get; }

    protected override void OnCreate()
    {
        if (!Trans)
            Trans = SceneNode;
        _currentScale = Scale;
        if (DefaultWidth == 0 && _currentScale > 0)
            DefaultWidth = Width / _currentScale;
        Width = DefaultWidth * _currentScale;
    }

    protected override void OnLateUpdate()
    {
        if (_currentScale == Scale)
            return;
        _currentScale = Scale;
        Width = DefaultWidth * _currentScale;
    }
}
