namespace Skirmish.Battle;

/// <summary>Brings a character to where its player saw it when he gave the command, a little each frame.</summary>
public sealed class ComMoveInterpolation : ComBase, IFrameUpdator
{
    public bool IsInterpolation => throw new NotSupportedException("ComMoveInterpolation.IsInterpolation");
    public Vector2d InterpolationDir => throw new NotSupportedException("ComMoveInterpolation.InterpolationDir");

    /// <summary>The frame and position at which the command was given, and its direction.</summary>
    public void SetInterpolation(int fromFrame, Vector2d pos, Vector2d dir) => throw new NotSupportedException("ComMoveInterpolation.SetInterpolation");

    public void UpdateFrame() => throw new NotSupportedException("ComMoveInterpolation.UpdateFrame");

    protected override void OnInitialize(object? resMeta, EntityCreateInfo createInfo) => throw new NotSupportedException("ComMoveInterpolation.OnInitialize");
    protected override void OnUninitialize() => throw new NotSupportedException("ComMoveInterpolation.OnUninitialize");
    protected override void OnEnable() => throw new NotSupportedException("ComMoveInterpolation.OnEnable");
    protected override void OnDisable() => throw new NotSupportedException("ComMoveInterpolation.OnDisable");
}
