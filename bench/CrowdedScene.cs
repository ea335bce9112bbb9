/*
 * Builds a random but repeatable scene for the rendering benchmark: the constructor creates the
 * camera, then the sprites, texts and characters, all from one seeded generator. Sprites and texts
 * share a helper that places them and gives them a Drift, while characters stay in place and play
 * an animation. Drift then moves its node in each update.
 */
using System.Numerics;
using Skirmish.Engine;

namespace Skirmish.Bench;

/// <summary>A scene with many moving sprites, texts and characters.</summary>
public sealed class CrowdedScene
{
    private static readonly Sprite[] SpriteShapes = [Shapes.Star, Shapes.Disc, Shapes.Ring, Shapes.Round, Shapes.Triangle];

    /// <summary>
    /// The fixed seed gives the same scene in each run, as long as the order of the draws stays the
    /// same.
    /// </summary>
    private readonly Random _random = new(1);

    public readonly SpriteRenderer[] Sprites;
    public readonly TextRenderer[] Texts;
    public readonly SkeletonAnimation[] Characters;

    public CrowdedScene(int sprites, int texts, int characters)
    {
        Camera = new SceneNode("Camera").Add<Camera>();
        Camera.Background = new(0.1f, 0.12f, 0.18f);
        Sprites = [.. Enumerable.Range(0, sprites).Select(AddSprite)];
        Texts = [.. Enumerable.Range(0, texts).Select(AddText)];
        Characters = [.. Enumerable.Range(0, characters).Select(AddCharacter)];
    }

    public Camera Camera { get; }

    private SpriteRenderer AddSprite(int i)
    {
        var sprite = Add<SpriteRenderer>(0);
        // Sizes range from 0.2 to 0.6. The opacity below starts at 0.5, so most sprites let those
        // behind them show through.
        var size = 0.2f + 0.4f * _random.NextSingle();
        (sprite.Sprite, sprite.Size) = (SpriteShapes[i % SpriteShapes.Length], new(size, size));
        sprite.Color = new(_random.NextSingle(), _random.NextSingle(), _random.NextSingle(), 0.5f + 0.5f * _random.NextSingle());
        return sprite;
    }

    private TextRenderer AddText(int i)
    {
        // The number makes each text different, and the characters come from two scripts, so more
        // glyphs are needed than for plain Latin text.
        var text = Add<TextRenderer>(1);
        (text.Text, text.Size) = ($"Player {i} 玩家", 0.25f);
        return text;
    }

    private SkeletonAnimation AddCharacter(int i)
    {
        var node = new SceneNode("Character") { LocalPosition = RandomPosition() };
        // The node is inactive while the component is added and set up, so it becomes active only
        // with its asset and animation in place.
        node.SetActive(false);
        var model = node.Add<SkeletonAnimation>();
        (model.skeletonDataAsset, model.SortingOrder) = (AssetStore.Load<SkeletonDataAsset>("hero"), 2);
        (model._animationName, model.loop) = ("run_down", true);
        node.SetActive(true);
        return model;
    }

    private T Add<T>(int order) where T : Renderer, new()
    {
        var node = new SceneNode(typeof(T).Name) { LocalPosition = RandomPosition() };
        node.Add<Drift>().Speed = new(_random.NextSingle() - 0.5f, _random.NextSingle() - 0.5f);
        var renderer = node.Add<T>();
        renderer.SortingOrder = order;
        return renderer;
    }

    /// <summary>
    /// Covers 16 by 9 units around the origin, the same proportions as the 1280 x 720 picture of
    /// the benchmark.
    /// </summary>
    private Vector3 RandomPosition() => new(_random.NextSingle() * 16 - 8, _random.NextSingle() * 9 - 4.5f, 0);
}

/// <summary>Moves its node slightly back and forth.</summary>
public sealed class Drift : Component
{
    public Vector2 Speed { get; set; }

    /// <summary>
    /// Summed over time, this is Speed * sin(2t) / 2, so nodes swing instead of drifting away: a
    /// speed of 0.5 moves a node about 0.25 to each side.
    /// </summary>
    protected override void OnUpdate() =>
        SceneNode.LocalPosition += new Vector3(Speed * (MathF.Cos((float)Clock.Time * 2) * Clock.DeltaTime), 0);
}
