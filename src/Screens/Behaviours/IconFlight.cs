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
    private Vector3 _size;

    public int MaxIcons => SceneNode.Children.Count;

    /// <summary>
    /// A routine that ends when the last icon has arrived. The target may move meanwhile. It bounces at every arrival.
    /// </summary>
    /// <param name="landed">Called for each arrival, with the icon's index.</param>
    public IEnumerator Fly(Sprite? icon, int count, Vector3 start, SceneNode target, Action<int>? landed = null)
    {
        var icons = SceneNode.Children.Take(count).ToArray();
        var width = (target.Position - start).Flat.Length();
        var ways = new (Vector3 From, Vector3 Turn)[icons.Length];
        for (var i = 0; i < icons.Length; i++)
        {
            var from = start + Random(width * Scatter);
            ways[i] = (from, from + Random(width * Bend));
            icons[i].Get<Image>()!.Sprite = icon;
        }
        if (_target != target)
            (_target, _size) = (target, target.LocalScale);

        var arrived = 0;
        for (var time = 0f; arrived < icons.Length && target; time += Clock.DeltaTime)
        {
            for (var i = arrived; i < icons.Length; i++)
            {
                var part = Math.Clamp((time - i * Interval) / FlightTime, 0, 1);
                icons[i].SetActive(part is > 0 and < 1);
                icons[i].Position = On(ways[i].From, ways[i].Turn, target.Position, part * part);
            }
            for (; arrived < icons.Length && time >= arrived * Interval + FlightTime; arrived++)
            {
                Tween.Kill(target);
                target.LocalScale = _size * 1.2f;
                target.ScaleTo(_size, Interval);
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

    private static Vector3 Random(float reach) =>
        new((System.Random.Shared.NextSingle() * 2 - 1) * reach, (System.Random.Shared.NextSingle() * 2 - 1) * reach, 0);

    private static Vector3 On(Vector3 from, Vector3 turn, Vector3 to, float part) =>
        Vector3.Lerp(Vector3.Lerp(from, turn, part), Vector3.Lerp(turn, to, part), part);
}
