namespace Skirmish.Engine;

/// <summary>The usual ways to move a node. The node is the target by which they are killed.</summary>
public static class TweenExtension
{
    extension(SceneNode node)
    {
        public Tween MoveTo(Vector3 localPosition, float seconds) =>
            Tween.To(node, () => node.LocalPosition, value => node.LocalPosition = value, localPosition, seconds);

        public Tween ScaleTo(Vector3 scale, float seconds) =>
            Tween.To(node, () => node.LocalScale, value => node.LocalScale = value, scale, seconds);

        public Tween ScaleTo(float scale, float seconds) => node.ScaleTo(new Vector3(scale), seconds);

        /// <summary>Turns about the view axis to an angle in degrees, which may be more than a full turn away.</summary>
        public Tween TurnTo(float angle, float seconds) =>
            Tween.To(node, () => node.LocalAngle, value => node.LocalAngle = value, angle, seconds);

        /// <summary>Trembles around the place where the node is.</summary>
        public Tween ShakePosition(float seconds, Vector3 strength, int vibrato = 10, float randomness = 90, bool fadeOut = true) =>
            Tween.Run(node, seconds, () =>
            {
                var (rest, shake) = (node.LocalPosition, new Shake(seconds, strength, vibrato, randomness, fadeOut));
                return part => node.LocalPosition = rest + shake.At(part);
            }).Ease(Ease.Linear);

        /// <summary>Trembles around the way the node is turned; the strength is in degrees about each axis.</summary>
        public Tween ShakeRotation(float seconds, Vector3 strength, int vibrato = 10, float randomness = 90, bool fadeOut = true) =>
            Tween.Run(node, seconds, () =>
            {
                var (rest, shake) = (node.LocalRotation, new Shake(seconds, strength, vibrato, randomness, fadeOut));
                return part =>
                {
                    var turn = shake.At(part) * (MathF.PI / 180);
                    node.LocalRotation = rest * Quaternion.CreateFromYawPitchRoll(turn.Y, turn.X, turn.Z);
                };
            }).Ease(Ease.Linear);
    }
}

/// <summary>A way that swings from side to side and ends where it began.</summary>
internal sealed class Shake
{
    private readonly Vector3[] _points;

    /// <param name="vibrato">Swings a second.</param>
    /// <param name="randomness">How far, in degrees, a swing may miss the opposite of the one before.</param>
    public Shake(float seconds, Vector3 strength, int vibrato, float randomness, bool fadeOut)
    {
        _points = new Vector3[Math.Max((int)(vibrato * seconds), 2) + 1];
        for (var i = 1; i < _points.Length - 1; i++)
        {
            var miss = float.DegreesToRadians(randomness) * Random.Shared.NextSingle();
            var swing = (i % 2 == 0 ? 1 : -1) * (fadeOut ? 1 - (float)i / _points.Length : 1);
            _points[i] = strength * swing * (1 - 0.5f * MathF.Sin(miss));
        }
    }

    public Vector3 At(float part)
    {
        var at = Math.Clamp(part, 0, 1) * (_points.Length - 1);
        var from = Math.Min((int)at, _points.Length - 2);
        return Vector3.Lerp(_points[from], _points[from + 1], at - from);
    }
}
