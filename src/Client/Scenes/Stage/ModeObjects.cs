using Skirmish.Client;

namespace Skirmish.Scenes;

/// <summary>The objects of the game modes: towers and bases, flags, a marble, cheese with its goals, and a bell to capture.</summary>
public sealed class ModeObjects : BattlePage
{
    private const float Circle = 2;

    private Entity _ball = null!;

    protected override void Arrange()
    {
        Add(201, -8.5f, 1.5f);
        Add(202, 8, 1, camp: 2);
        Add(502, -5, -2.5f);
        Add(502, 5, -2.5f, camp: 2);
        Add(501, 0, 0, camp: 0);
        Add(11, 1.3f, -0.8f);
        Add(505, 5, 3, camp: 2);
        Add(507, -8, -3);
        Add(506, 8, -3, camp: 0);
        _ball = Add(504, -4, 2, camp: 0);
    }

    protected override void OnUpdate()
    {
        var (sin, cos) = MathF.SinCos((float)Clock.Time);
        var position = Center + new Vector2(-4 + cos * Circle, 2 + sin * Circle / 2);
        _ball.Transform2D.SetPosition(new(position.X, position.Y), TransformType.Move, null);
    }
}
