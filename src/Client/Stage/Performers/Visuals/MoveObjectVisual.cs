/*
 * Slides an object from where it stood at construction to the clip's end position, in proportion
 * to the elapsed time. Release puts it at the end even if the clip stops early.
 */
namespace Skirmish.Client;

/// <summary>Moves an existing object from its current position to another one.</summary>
public sealed class MoveObjectVisual : IVisual
{
    private readonly FcMoveGameObject _clip;
    private readonly Vector3 _from;
    private readonly Vector3 _to;

    public MoveObjectVisual(FcMoveGameObject clip)
    {
        _clip = clip;
        _to = SceneUtility.LogicToScenePos(clip.Meta.Pos.GetPos(clip.Sequnece.Param));
        // Node reads _clip, so that field must be assigned first.
        _from = Node is { } node ? node.Position : _to;
    }

    private SceneNode? Node => _clip.Meta.GoIndex.GetGameObject(_clip.Sequnece.Param).SceneNode;

    public void Changed()
    {
        var duration = _clip.Res.DurationMs;
        // At 250 of 1000 ms the object has covered a quarter of the way.
        MoveTo(duration > 0 ? Vector3.Lerp(_from, _to, Math.Clamp((float)_clip.TimeMs / duration, 0, 1)) : _to);
    }

    public void Release() => MoveTo(_to);

    private void MoveTo(Vector3 position)
    {
        if (Node is { } node)
            node.Position = position;
    }
}
