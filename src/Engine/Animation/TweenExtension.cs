namespace Skirmish.Engine;

/// <summary>Common animations of nodes. To stop them, pass the node to <see cref="Tween.Kill(EngineObject)"/>.</summary>
public static class TweenExtension
{
    extension(SceneNode node)
    {
        public Tween MoveTo(Vector3 localPosition, float seconds) =>
            Tween.To(node, () => node.LocalPosition, value => node.LocalPosition = value, localPosition, seconds);

        public Tween ScaleTo(Vector3 scale, float seconds) =>
            Tween.To(node, () => node.LocalScale, value => node.LocalScale = value, scale, seconds);

        public Tween ScaleTo(float scale, float seconds) => node.ScaleTo(new Vector3(scale), seconds);

        /// <summary>Rotates around the z axis to an angle in degrees. Can be more than a full rotation.</summary>
        public Tween TurnTo(float angle, float seconds) =>
            Tween.To(node, () => node.LocalAngle, value => node.LocalAngle = value, angle, seconds);

        /// <summary>Shakes the node around its position.</summary>
        public Tween ShakePosition(float seconds, Vector3 strength, int vibrato = 10, float randomness = 90, bool fadeOut = true) =>
            Tween.Run(node, seconds, () =>
            {
                var (start, shake) = (node.LocalPosition, new Shake(seconds, strength, vibrato, randomness, fadeOut));
                return progress => node.LocalPosition = start + shake.At(progress);
            }).Ease(Ease.Linear);

        /// <summary>Shakes the node's rotation. The strength is in degrees for each axis.</summary>
        public Tween ShakeRotation(float seconds, Vector3 strength, int vibrato = 10, float randomness = 90, bool fadeOut = true) =>
            Tween.Run(node, seconds, () =>
            {
                var (start, shake) = (node.LocalRotation, new Shake(seconds, strength, vibrato, randomness, fadeOut));
                return progress =>
                {
                    var angles = shake.At(progress) * (MathF.PI / 180);
                    node.LocalRotation = start * Quaternion.CreateFromYawPitchRoll(angles.Y, angles.X, angles.Z);
                };
            }).Ease(Ease.Linear);
    }
}

/// <summary>A movement back and forth with random amplitudes. Ends at the start.</summary>
internal sealed class Shake
{
    private readonly Vector3[] _points;

    /// <param name="vibrato">Changes of direction per second.</param>
    /// <param name="randomness">Randomness of the amplitudes, as an angle. At 90, each one is reduced by up to a half.</param>
    public Shake(float seconds, Vector3 strength, int vibrato, float randomness, bool fadeOut)
    {
        _points = new Vector3[Math.Max((int)(vibrato * seconds), 2) + 1];
        for (var i = 1; i < _points.Length - 1; i++)
        {
            var angle = float.DegreesToRadians(randomness) * Random.Shared.NextSingle();
            var amplitude = (i % 2 == 0 ? 1 : -1) * (fadeOut ? 1 - (float)i / _points.Length : 1);
            _points[i] = strength * amplitude * (1 - 0.5f * MathF.Sin(angle));
        }
    }

    public Vector3 At(float progress)
    {
        var position = Math.Clamp(progress, 0, 1) * (_points.Length - 1);
        var index = Math.Min((int)position, _points.Length - 2);
        return Vector3.Lerp(_points[index], _points[index + 1], position - index);
    }
}
