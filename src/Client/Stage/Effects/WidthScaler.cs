namespace Skirmish.Client;

/// <summary>Base class of components that scale the width of a line or a trail with a node.</summary>
public abstract class WidthScaler : Component
{
    /// <summary>Defaults to the component's own node.</summary>
    [Optional] public SceneNode? Trans;

    /// <summary>The width at scale 1. If 0, it is calculated from the initial width.</summary>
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
