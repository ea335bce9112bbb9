using System.Collections;

namespace Skirmish.Screens;

/// <summary>
/// Animates icons that scatter around a position and then fly to a target one after the other. The child nodes are the icons, so
/// their number limits how many can fly.
/// </summary>
public sealed class IconFlight : Component
{
    private const float FlightTime = 0.8f;
    private const float Interval = 0.1f;

    // Distances relative to the flight's length: how far the icons scatter, and how much their paths are curved.
    private const float Scatter = 0.05f;
    private const float Bend = 0.3f;

    // The last target, and its original scale. The scale is animated when an icon arrives.
    private SceneNode? _target;
    private Vector3 _targetScale;

    public int MaxIcons => SceneNode.Children.Count;

    /// <summary>
    /// A routine that ends when the last icon has arrived. The target may move meanwhile. It bounces at every arrival.
    /// </summary>
    /// <param name="landed">Called for each arrival, with the icon's index.</param>
    public IEnumerator Fly(Sprite? icon, int count, Vector3 start, SceneNode target, Action<int>? landed = null)
    {
        var icons = SceneNode.Children.Take(count).ToArray();
        var distance = (target.Position - start).Flat.Length();
        var paths = new (Vector3 From, Vector3 Control)[icons.Length];
        for (var i = 0; i < icons.Length; i++)
        {
            var from = start + RandomOffset(distance * Scatter);
            paths[i] = (from, from + RandomOffset(distance * Bend));
            icons[i].Get<Image>()!.Sprite = icon;
        }
        if (_target != target)
            (_target, _targetScale) = (target, target.LocalScale);

        var arrived = 0;
        for (var time = 0f; arrived < icons.Length && target; time += Clock.DeltaTime)
        {
            for (var i = arrived; i < icons.Length; i++)
            {
                var progress = Math.Clamp((time - i * Interval) / FlightTime, 0, 1);
                icons[i].SetActive(progress is > 0 and < 1);
                icons[i].Position = PointOnCurve(paths[i].From, paths[i].Control, target.Position, progress * progress);
            }
            for (; arrived < icons.Length && time >= arrived * Interval + FlightTime; arrived++)
            {
                Tween.Kill(target);
                target.LocalScale = _targetScale * 1.2f;
                target.ScaleTo(_targetScale, Interval);
                landed?.Invoke(arrived);
            }
            yield return null;
        }
    }

    protected override void OnDisable()
    {
        foreach (var icon in SceneNode.Children)
            icon.SetActive(false);
    }

    private static Vector3 RandomOffset(float maxOffset) =>
        new((System.Random.Shared.NextSingle() * 2 - 1) * maxOffset, (System.Random.Shared.NextSingle() * 2 - 1) * maxOffset, 0);

    private static Vector3 PointOnCurve(Vector3 from, Vector3 control, Vector3 to, float progress) =>
        Vector3.Lerp(Vector3.Lerp(from, control, progress), Vector3.Lerp(control, to, progress), progress);
}
