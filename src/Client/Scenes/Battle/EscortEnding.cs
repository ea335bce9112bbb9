using Skirmish.Client;

namespace Skirmish.Scenes;

/// <summary>A battle that ends when the cart reaches its goal.</summary>
public sealed class EscortEnding : CartBattle
{
    protected override GameMode Mode => GameMode.Escort;

    protected override FixedEntityConfig GetPushedObject(IntVec2 center) => Cart(center, new(-1, 0), new(0, 0));

    protected override void Arrange()
    {
        GameStuff.HostCamp = 1;
        Add(11, -0.5f, -0.8f);
    }
}
