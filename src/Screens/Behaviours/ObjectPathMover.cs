using System.Collections;

namespace Skirmish.Screens;

/// <summary>Moves a node along a path, with its upper side facing forward.</summary>
public sealed class ObjectPathMover : Component
{
    /// <summary>Replaces the node's current movement.</summary>
    public static void StartMove(SceneNode node, IReadOnlyList<Vector3> path, float speed)
    {
        var mover = node.GetOrAdd<ObjectPathMover>();
        mover.StopRoutines();
        mover.StartRoutine(mover.Move(path, speed));
    }

    private IEnumerator Move(IReadOnlyList<Vector3> path, float speed)
    {
        if (path.Count == 0)
            yield break;

        SceneNode.Position = path[0];
        var distance = 0f;
        for (var i = 1; i < path.Count; i++)
        {
            var length = Vector3.Distance(path[i - 1], path[i]);
            for (; distance < length; distance += Clock.DeltaTime * speed)
            {
                StepTo(Vector3.Lerp(path[i - 1], path[i], distance / length));
                yield return null;
            }
            distance -= length;
        }
        SceneNode.Position = path[^1];
    }

    /// <summary>Keeps the rotation if the position does not change.</summary>
    private void StepTo(Vector3 position)
    {
        var step = (position - SceneNode.Position).Flat;
        if (step != Vector2.Zero)
            SceneNode.AlignUpTo(step);
        SceneNode.Position = position;
    }
}
